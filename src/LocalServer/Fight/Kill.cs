namespace LocalServer;

/// <summary>A monster's death and its rewards, which handlers of <see cref="Fight.SharingRewards"/> can change.</summary>
public sealed class Kill
{
    public Kill(Actor victim, Player owner)
    {
        Victim = victim;
        Owner = owner;
        Rewards = [new KillReward(owner) { Exp = victim.Row.Reward?.exp ?? 0, Loot = Goods.Drops(owner.Actor, victim) }];
    }

    public Actor Victim { get; }

    /// <summary>Usually the last attacker, or the monster's <see cref="MonsterMind.TopThreat"/> if its drop type is ContributionRate.</summary>
    public Player Owner { get; }

    /// <summary>One reward, possibly empty, for each player for whom the kill counts.</summary>
    public List<KillReward> Rewards { get; }
}
