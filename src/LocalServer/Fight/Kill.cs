namespace LocalServer;

/// <summary>A monster's death, and who gets what for it. At first all goes to the owner: the last attacker, or for a boss who did most damage.</summary>
public sealed class Kill
{
    public Kill(Actor victim, Player owner)
    {
        Victim = victim;
        Owner = owner;
        Rewards = [new KillReward(owner) { Exp = victim.Row.Reward?.exp ?? 0, Loot = Goods.Drops(owner.Actor, victim) }];
    }

    public Actor Victim { get; }
    public Player Owner { get; }

    /// <summary>The kill counts as a deed of everyone who has a share, also an empty one.</summary>
    public List<KillReward> Rewards { get; }
}
