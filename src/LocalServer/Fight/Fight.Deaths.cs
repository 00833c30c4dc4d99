using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

// Deaths, with their rewards and penalties.
public sealed partial class Fight
{
    /// <summary>Ways to die. A <see cref="BattleAction"/> of type Dead carries one of these values in its <c>skillId</c>.</summary>
    const int NormalDeath = 1, KnockBackDeath = 10;

    /// <summary>Raised before a kill's rewards are given. Features can change each player's reward.</summary>
    public event Action<Kill>? SharingRewards;

    /// <summary>Raised when an actor has died but is still in its zone. The second actor is the killer.</summary>
    public event Action<Actor, Actor?>? Died;

    /// <summary>Kills the victim, and handles the rewards and penalties.</summary>
    public void Slay(Actor victim, Actor? killer, bool isThrown = false)
    {
        if (!victim.IsSpawned || victim.IsDead)
            return;
        victim.Stop();
        victim.LieDead();
        StatusEffects.EndAtDeath(victim);
        // Queues the death message until after the rewards, because clients still need the victim's actor for them.
        victim.Zone.Show(victim, new BattleAction
        {
            type = eActionType.Dead, zId1 = victim.Id, zId2 = killer?.Id ?? 0, pos1 = victim.Spot, skillId = isThrown ? KnockBackDeath : NormalDeath,
        });
        if (victim.Player is { } player)
            HandlePlayerDeath(player, killer);
        else
            RewardKill(victim, killer);
        Died?.Invoke(victim, killer);
        if (victim.Player is null)
            victim.Zone.Remove(victim, hasDied: true);
    }

    static Actor? OwnerOfKill(Actor victim, Actor? killer)
    {
        if (victim.Row.Reward?.dropType == eMonsterDropType.ContributionRate)
            return victim.Mind?.TopThreat ?? killer;
        // Gives a bot's kill to the real player who has done most damage, if there is one.
        if (killer?.Player?.BotPlayer is not null)
            return victim.Mind?.TopRealPlayer ?? killer;
        return killer;
    }

    void RewardKill(Actor victim, Actor? killer)
    {
        if (OwnerOfKill(victim, killer) is not { IsSpawned: true, Player: { } player })
            return;
        var kill = new Kill(victim, player);
        SharingRewards?.Invoke(kill);
        foreach (var killReward in kill.Rewards)
        {
            // Makes the client load the victim. Otherwise, the kill would not count for quests.
            victim.Zone.Introduce(victim, killReward.Player);
            killReward.HandOut(victim);
            _server.PlayerEvents.Report(killReward.Player, PlayerEventKind.Killed, victim.Record.characterId, target: victim);
        }
    }

    void HandlePlayerDeath(Player player, Actor? killer)
    {
        if (killer?.Player is null)
            Levels.Lose(player, player.Zone.Row.deathPenaltyExpRate);
        player.Save();
        _server.PlayerEvents.Report(player, PlayerEventKind.Died, killer?.Record.characterId ?? 0, target: killer);
        if (killer is { IsSpawned: true, Player: { } winner })
            _server.PlayerEvents.Report(winner, PlayerEventKind.Killed, player.Actor.Record.characterId, target: player.Actor);
    }
}
