/*
 * Finds, opens, fills and closes teams, where the id alone is enough to rebuild a seeded team.
 * getSeededStarts computes the ids and start times for the current moment, and createSeededTeam
 * turns such an id back into a team. findById prefers a stored team, so that joined members aren't
 * lost. join stores the team and, once it is full, moves its gathering orders on to shipping
 * preparation. A team that isn't full ends 24 hours after its creation or last restart.
 */
import { createSeededBuyer } from '../seeds/createSeededBuyer';
import type { Product } from '../seeds/Product';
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
  /** An absolute URL, or a path on this backend. */
  imageUri: string | null;
}

export interface Team {
  _id: string;
  product: Product;
  /** Whether the shop itself has opened the team. */
  isBot: boolean;
  members: TeamMember[];
  createdAt: string;
  restartedAt?: string;
  /** When the last member left. */
  deletedAt?: string;
  masterShareLink?: string;
}

type Person = Pick<User, '_id' | 'userName'> & { userImageUri?: unknown };

const toTeamMember = ({ _id, userName, userImageUri }: Person): TeamMember => ({
  _id,
  name: userName,
  imageUri: typeof userImageUri === 'string' ? userImageUri : null,
});

/** Returns a time of day in ms since midnight UTC. */
const getOpeningTime = ({ _id }: Product, slot: number) =>
  seededRandom(`team ${_id} ${slot}`)() * day;

const toHex = (value: number, length: number) => value.toString(16).padStart(length, '0');

/**
 * Teams that buy a product together. Users open some teams, and the backend generates others (seeded teams).
 *
 * A seeded team isn't stored until a user joins. Until then, each request generates the team from its id.
 */
export class TeamRepository {
  private readonly storedTeams = new Map<string, Team>();
  private readonly deletedTeams = new Map<string, Team>();
  /**
   * How often a team of a slot has filled up, by the first 8 digits of the team id. For slot 0 the
   * count is part of the id, so a full team of the shop gets a successor within the same round.
   */
  private readonly fillCounts = new Map<string, number>();

  constructor(
    private readonly clock: Clock,
    private readonly products: ProductRepository,
    private readonly orders: OrderRepository,
  ) {}

  findById(_id: string): Team | undefined {
    return this.storedTeams.get(_id) ?? this.createSeededTeam(_id);
  }

  findWithDeleted = (_id: string) => this.findById(_id) ?? this.deletedTeams.get(_id);

  /** The team that the shop itself has opened (`isBot`) comes first. */
  forProduct = (product: Product): Team[] => [
    ...this.getSeededStarts(product).map(([_id]) => this.findById(_id)!),
    ...[...this.storedTeams.values()].filter(
      (team) => team.product === product && !this.createSeededTeam(team._id),
    ),
  ];

  /** Returns only ids, because there are thousands of teams. */
  getGatheringIds(): string[] {
    const now = this.clock.now().getTime();
    const onSale = new Set(this.products.getOnSale());
    // Slot 0 is the shop's own team, which slice(1) leaves out.
    const startTimes = new Map(
      [...onSale].flatMap((product) => this.getSeededStarts(product).slice(1)),
    );
    // Stored teams correct the computed entries: a seeded team that has filled up drops out, and a
    // restarted one gets its new start.
    for (const team of this.storedTeams.values()) {
      if (team.isBot || this.isFull(team) || !onSale.has(team.product)) startTimes.delete(team._id);
      else startTimes.set(team._id, this.getStart(team));
    }
    // Leaves out teams that started more than about 23.5 hours ago and are about to end. The
    // oldest start, which ends soonest, comes first.
    return [...startTimes]
      .filter(([, start]) => now - start < day * 0.98)
      .sort(([, start], [, otherStart]) => start - otherStart)
      .map(([_id]) => _id);
  }

  isFull = ({ members, product }: Team) => members.length >= product.teamDealThreshold;

  hasEnded = (team: Team) =>
    !this.isFull(team) && this.clock.now().getTime() - this.getStart(team) >= day;

  open(product: Product, user: Person): Team {
    const team: Team = {
      _id: newId(),
      product,
      isBot: false,
      members: [toTeamMember(user)],
      createdAt: this.clock.now().toISOString(),
    };
    this.storedTeams.set(team._id, team);
    return team;
  }

  join(team: Team, user: Person) {
    // Until now a seeded team may exist only as this object. Without this line, the next findById
    // would generate it again without the new member.
    this.storedTeams.set(team._id, team);
    team.members.push(toTeamMember(user));
    if (!this.isFull(team)) return;
    const slot = team._id.slice(0, 8);
    this.fillCounts.set(slot, (this.fillCounts.get(slot) ?? 0) + 1);
    for (const order of this.orders.findPaidByTeam(team._id))
      if (order.status === 'team-gathering') this.orders.changeStatus(order, 'pre-shipping');
  }

  addSeededBuyer(team: Team) {
    const { _id, name } = createSeededBuyer(newId(), '');
    this.join(team, { _id, userName: name });
  }

  leave(team: Team, { _id }: Pick<User, '_id'>) {
    team.members = team.members.filter((member) => member._id !== _id);
    if (team.members.length) return;
    this.storedTeams.delete(team._id);
    this.deletedTeams.set(team._id, { ...team, deletedAt: this.clock.now().toISOString() });
  }

  restart(team: Team) {
    team.restartedAt = this.clock.now().toISOString();
  }

  private getStart = ({ restartedAt, createdAt }: Team) => Date.parse(restartedAt ?? createdAt);

  private getSeededStarts(product: Product): [string, number][] {
    const now = this.clock.now().getTime();
    // With 450 reviews there are 3 slots besides slot 0, and from 750 reviews on there are 5. A
    // viral item has slot 0 alone.
    const slotCount = product.isViralItem ? 0 : Math.min(5, Math.floor(product.reviewCount / 150));
    return Array.from({ length: slotCount + 1 }, (_, slot) => {
      const offset = getOpeningTime(product, slot);
      // Counts days since 1970, but each day begins at the slot's opening time. If that is 06:00
      // UTC, the round at 05:00 is still yesterday's, so the start is never in the future.
      const round = Math.floor((now - offset) / day);
      const slotKey = toHex(product.itemIndex, 6) + toHex(slot, 2);
      const fillCount = slot ? 0 : (this.fillCounts.get(slotKey) ?? 0);
      // The id has 24 hex digits: 6 for itemIndex, 2 for the slot, 4 for the fill count and 12 for
      // the round. createSeededTeam reads the same layout, so both must change together.
      return [slotKey + toHex(fillCount, 4) + toHex(round, 12), round * day + offset];
    });
  }

  private createSeededTeam(_id: string): Team | undefined {
    const [, itemIndex, slot, round] =
      _id.match(/^([0-9a-f]{6})([0-9a-f]{2})[0-9a-f]{4}([0-9a-f]{12})$/) ?? [];
    const product = itemIndex && this.products.findByIndex(Number.parseInt(itemIndex, 16));
    const start = Number.parseInt(round!, 16) * day;
    // Without the date check, the backend could mistake a user's team for a seeded team.
    if (!product || Math.abs(this.clock.now().getTime() - start) > 400 * day) return undefined;
    const isBot = Number.parseInt(slot!, 16) === 0;
    // Uses the same seed as getSeededStarts, so createdAt equals the start time there.
    const offset = getOpeningTime(product, Number.parseInt(slot!, 16));
    // The members are one short of the threshold, so a single join fills the team.
    return {
      _id,
      product,
      isBot,
      members: Array.from({ length: product.teamDealThreshold - 1 }, (_, index) => {
        if (index === 0)
          return isBot
            ? { ...createSeededBuyer('zumivo', ''), name: '주미보' }
            : createSeededBuyer(_id, '');
        return createSeededBuyer(`${_id} ${index}`, '');
      }),
      createdAt: new Date(start + offset).toISOString(),
    };
  }
}
