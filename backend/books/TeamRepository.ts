import type { Product } from '../seeds/Product';
import { seededBuyer } from '../seeds/seededBuyer';
import { seededRandom } from '../seeds/seededRandom';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import type { OrderRepository } from './OrderRepository';
import type { ProductRepository } from './ProductRepository';

const day = 24 * 60 * 60 * 1000;

export interface TeamMember {
  _id: string;
  name: string;
  /** Begins with "/" if the picture is one of the backend's own. */
  imageUri: string | null;
}

export interface Team {
  _id: string;
  product: Product;
  /** The platform opened it, so that nobody has to wait: whoever joins completes it. */
  isBot: boolean;
  /** In the order of joining: the first one opened the team. */
  members: TeamMember[];
  createdAt: string;
  restartedAt?: string;
  masterShareLink?: string;
}

type Person = Pick<User, '_id' | 'userName'> & { userImageUri?: unknown };

const memberOf = ({ _id, userName, userImageUri }: Person): TeamMember => ({
  _id,
  name: userName,
  imageUri: typeof userImageUri === 'string' ? userImageUri : null,
});

/** When the teams on this seat open, day by day. */
const timeOfDay = ({ _id }: Product, seat: number) => seededRandom(`team ${_id} ${seat}`)() * day;

const hex = (value: number, length: number) => value.toString(16).padStart(length, '0');

/**
 * Who buys what together. Beside the teams that buyers open, others gather for most products: each has a day, and when
 * it is over the next one opens on the same seat, so that at any time some are young and some about to end. The ids of
 * these tell product, seat, round and how often the seat was filled since; they are written down when somebody joins.
 */
export class TeamRepository {
  private readonly kept = new Map<string, Team>();
  private readonly timesFilled = new Map<string, number>();

  constructor(
    private readonly clock: Clock,
    private readonly products: ProductRepository,
    private readonly orders: OrderRepository,
  ) {}

  with(_id: string): Team | undefined {
    return this.kept.get(_id) ?? this.seededWith(_id);
  }

  /** The platform's own team comes first. */
  of = (product: Product): Team[] => [
    ...this.seeded(product).map(([_id]) => this.with(_id)!),
    ...[...this.kept.values()].filter(
      (team) => team.product === product && !this.seededWith(team._id),
    ),
  ];

  /**
   * People's teams that everybody can still join, those with the least time left first. Nobody joins in the last minutes.
   */
  gathering(): string[] {
    const now = this.clock.now().getTime();
    // Only those that somebody looks at get their members: there are thousands.
    const onSale = new Set(this.products.onSale());
    const starts = new Map([...onSale].flatMap((product) => this.seeded(product).slice(1)));
    for (const team of this.kept.values()) {
      if (team.isBot || this.isComplete(team) || !onSale.has(team.product)) starts.delete(team._id);
      else starts.set(team._id, this.startOf(team));
    }
    return [...starts]
      .filter(([, start]) => now - start < day * 0.98)
      .sort(([, start], [, other]) => start - other)
      .map(([_id]) => _id);
  }

  isComplete = ({ members, product }: Team) => members.length >= product.teamDealThreshold;

  hasEnded = (team: Team) =>
    !this.isComplete(team) && this.clock.now().getTime() - this.startOf(team) >= day;

  open(product: Product, user: Person): Team {
    const team: Team = {
      _id: newId(),
      product,
      isBot: false,
      members: [memberOf(user)],
      createdAt: this.clock.now().toISOString(),
    };
    this.kept.set(team._id, team);
    return team;
  }

  /** With the last member the parcels of all can leave. */
  join(team: Team, user: Person) {
    this.kept.set(team._id, team);
    team.members.push(memberOf(user));
    if (!this.isComplete(team)) return;
    const seat = team._id.slice(0, 8);
    this.timesFilled.set(seat, (this.timesFilled.get(seat) ?? 0) + 1);
    for (const order of this.orders.ofTeam(team._id))
      if (order.status === 'team-gathering') this.orders.move(order, 'pre-shipping');
  }

  /** Nobody can join a team that everybody has left. */
  leave(team: Team, { _id }: Pick<User, '_id'>) {
    team.members = team.members.filter((member) => member._id !== _id);
    if (!team.members.length) this.kept.delete(team._id);
  }

  restart(team: Team) {
    team.restartedAt = this.clock.now().toISOString();
  }

  private startOf = ({ restartedAt, createdAt }: Team) => Date.parse(restartedAt ?? createdAt);

  /** The ids of the teams that gather by themselves, and when each was opened. */
  private seeded(product: Product): [string, number][] {
    const now = this.clock.now().getTime();
    const seats = product.isViralItem ? 0 : Math.min(5, Math.floor(product.reviewCount / 150));
    return Array.from({ length: seats + 1 }, (_, seat) => {
      const offset = timeOfDay(product, seat);
      const round = Math.floor((now - offset) / day);
      const place = hex(product.itemIndex, 6) + hex(seat, 2);
      // Nobody takes the place of a team of people that is complete; the platform has another one ready.
      const filled = seat ? 0 : (this.timesFilled.get(place) ?? 0);
      return [place + hex(filled, 4) + hex(round, 12), round * day + offset];
    });
  }

  private seededWith(_id: string): Team | undefined {
    const [, itemIndex, seat, round] =
      _id.match(/^([0-9a-f]{6})([0-9a-f]{2})[0-9a-f]{4}([0-9a-f]{12})$/) ?? [];
    // An id that was made elsewhere can look the same, but names no round of these years.
    const product = itemIndex && this.products.numbered(Number.parseInt(itemIndex, 16));
    const start = Number.parseInt(round!, 16) * day;
    if (!product || Math.abs(this.clock.now().getTime() - start) > 400 * day) return undefined;
    const isBot = Number.parseInt(seat!, 16) === 0;
    const offset = timeOfDay(product, Number.parseInt(seat!, 16));
    return {
      _id,
      product,
      isBot,
      // One place is left.
      members: Array.from({ length: product.teamDealThreshold - 1 }, (_, at) => {
        if (at === 0)
          return isBot ? { ...seededBuyer('zumivo', ''), name: '주미보' } : seededBuyer(_id, '');
        return seededBuyer(`${_id} ${at}`, '');
      }),
      createdAt: new Date(start + offset).toISOString(),
    };
  }
}
