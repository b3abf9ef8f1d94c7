// A machine that is busy with something else now and then makes a test late.
if (process.env.CI) jest.retryTimes(1);
