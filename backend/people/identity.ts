/*
 * Links a person's certified identity to one account. The GET route looks up a certification by
 * id, stores the result on the user and reports in the code whether another account already has
 * this identity. The PUT route then looks the certification up again and binds it to the account,
 * so nothing but the id is carried over from the first call.
 */
import { getHarvestVerificationParams } from '../../src/auth/getHarvestVerificationParams';
import type { Database } from '../database/createDatabase';
import { currentCropOf } from '../farm/farm';
import { changingGet, type Feature, requireUser } from '../server/Feature';

/** Takes only the id of an identity verification from requests, because clients could forge the name or birth date. */
export const identityVerificationFeature = ({ certifications }: Database): Feature => ({
  rest: {
    'GET /backend/users/self-authentication': changingGet((request) => {
      const user = requireUser(request);
      const response = certifications.findByImpUid(request.query.impUid);
      if (!response) return { status: 200, data: { success: false, code: 404 } };
      if (response.phone !== user.phoneNumber) {
        // The HTTP-like status stays 200 and the code inside data carries the outcome.
        return { status: 200, data: { success: false, code: 201 } };
      }
      user.isAdultAuthenticated = certifications.isAdult(response);
      user.selfAuthenticationInfoLogs = [{ impUid: response.imp_uid }];
      const owner = certifications.findAccount(response);
      const isOtherAccount = owner !== undefined && owner !== user;
      const data = { success: !isOtherAccount, code: isOtherAccount ? 203 : 200, response };
      return { status: 200, data };
    }),
    'PUT /backend/users/authenticated-info': (request) => {
      const user = requireUser(request);
      const certification = certifications.findByImpUid(request.body.AuthResponse?.imp_uid);
      if (certification?.phone !== user.phoneNumber) return { status: 400 };
      const owner = certifications.findAccount(certification);
      if (owner && owner !== user) {
        const crop = currentCropOf(user);
        // The planting date of the current crop decides: 2023-10-31 leads to 202, 2023-11-01 to
        // 203, and so does having no crop.
        if (!crop || !getHarvestVerificationParams(String(crop.createdAt)).isNotAbusing)
          return { status: 203 };
        // The exception is stored on this crop, not on the user, and the certification stays bound
        // to its first owner.
        crop.authenticateException = true;
        return { status: 202 };
      }
      certifications.bindAccount(certification, user);
      return { status: 200 };
    },
  },
});
