/*
 * Punishes attacks on innocent players in two steps. A strike that IsCrime accepts makes the
 * attacker an outlaw for a short time, and a kill also adds chaotic points. Points change through
 * Set, which keeps the penalty effect in line with them; items and a paid atonement at a priestess
 * lower them. The outlaw state is a time in the character's data that is compared with the zone's
 * clock, and the visible mark has to be shown and removed separately. When a player dies to
 * another, his own points decide how much gold goes to the killer.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles chaotic points for killing innocent players, gold that chaotic players lose to their killers, and outlaws.</summary>
public static class Infamy
{
    /// <summary>Drop rate in <see cref="ChaoticData"/> at which the victim would lose all gold.</summary>
    const int GoldParts = 100_000;

    /// <summary>Seconds for which a player is an outlaw after attacking an innocent player.</summary>
    const double OutlawSeconds = 30;

    /// <summary>
    /// Looks up the old band before the points are overwritten, because the effect to remove
    /// follows from them. A change within one band, or between bands with the same effect, leaves
    /// the running effect alone. Does not limit the points, so callers must pass a valid total.
    /// </summary>
    public static void Set(Player player, int points)
    {
        var oldEffect = BandOf(player.Character.Info.chao)?.penaltySE ?? 0;
        var newEffect = BandOf(points)?.penaltySE ?? 0;
        player.Character.Info.chao = points;
        player.Actor.Ai.SetChao(points);
        player.Actor.MarkChanged(eDirtyFlag.Chao);
        if (oldEffect != newEffect)
        {
            if (oldEffect != 0)
                StatusEffects.Remove(player.Actor, oldEffect);
            if (newEffect != 0)
                StatusEffects.Apply(player.Actor, newEffect);
        }
        player.Save();
    }

    internal static void Register(GameServer server)
    {
        server.Fight.Struck += (attacker, victim, _) =>
        {
            // Comes first because IsCrime is false for a victim who is an outlaw. Hitting an
            // outlaw thus prolongs his time and does not make the attacker one.
            if (IsCrime(attacker, victim))
                Outlaw(attacker);
            // A player's attack on an outlaw restarts the outlaw's OutlawSeconds.
            else if (attacker.Player is not null && victim.OutlawUntil > victim.Zone.Now)
                Outlaw(victim);
        };
        server.Fight.Died += OnDeath;
        server.World.Entering += static (player, _) =>
        {
            // ShowMark sets its timer in the actor's current zone, so the mark is set up again on
            // entering another. An outlaw until 130 who enters at 110 is marked for the remaining
            // 20 seconds.
            if (player.Actor.OutlawUntil > player.Zone.Now)
                ShowMark(player.Actor);
        };
        server.InZone<CS_ChaoRecovery, SC_ChaoRecovery>((player, _) => Atone(player));
        server.ItemUses.On(eItemType.Indulgence, use => Pardon(use, use.Row.etcValue));
        // Pardon stops at zero, so the highest int clears all points.
        server.ItemUses.On(eItemType.clearPKPenalty, use => Pardon(use, int.MaxValue));
    }

    static void Outlaw(Actor attacker)
    {
        // Both callers ensure that there is a player: IsCrime requires one, and OutlawUntil is 0
        // for other actors.
        attacker.Player!.Character.OutlawUntil = attacker.Zone.Now + OutlawSeconds;
        ShowMark(attacker);
    }

    /// <summary>Shows everyone the outlaw's mark, for as long as he may be killed without guilt.</summary>
    static void ShowMark(Actor outlaw)
    {
        outlaw.Ai.SetPurple(true);
        var until = outlaw.OutlawUntil;
        outlaw.Zone.After(until - outlaw.Zone.Now, () =>
        {
            // Only the latest timer may remove the mark. After strikes at 100 and 110, the timer
            // for 130 finds OutlawUntil at 140 and does nothing; the timer for 140 removes the
            // mark.
            if (outlaw.OutlawUntil == until)
                outlaw.Ai.SetPurple(false);
        });
    }

    static ChaoticData? BandOf(int points) => ServerTables.All.loaderChaoticData.GetChaoticDataByPoint(points, eChaoticType.Normal);

    /// <summary>Whether a player attacks an innocent player outside of PvP areas and wars.</summary>
    static bool IsCrime(Actor attacker, Actor victim)
    {
        var isBetweenPlayers = attacker.Player is not null && victim.Player is not null && attacker != victim;
        // Chaotic players and outlaws may be attacked anywhere without guilt.
        if (!isBetweenPlayers || victim.Ai.IsChao() || victim.OutlawUntil > victim.Zone.Now)
            return false;
        var isAreaForFights = victim.Zone.Row.GetSaftyDataByPosition(victim.Position) is eAreaPKType.FreePK or eAreaPKType.Siege;
        return !isAreaForFights && !attacker.Server.Fight.AreAtWar(attacker, victim);
    }

    static void OnDeath(Actor victim, Actor? killer)
    {
        if (victim.Player is not { } fallen || killer is not { IsSpawned: true, Player: { } winner } || winner == fallen)
            return;
        if (IsCrime(killer, victim))
            Set(winner, winner.Character.Info.chao + ServerTables.Constants.getChaoticPoint);
        var band = BandOf(fallen.Character.Info.chao);
        // Multiplies before dividing, as whole numbers would otherwise round to 0. With 2,000,000
        // gold and a dropRate of 5,000, the loss is 2,000,000 * 5,000 / 100,000 = 100,000. Without
        // a band the loss is 0.
        var gold = victim.Zone.IsBattlefield ? 0 : fallen.Character.Info.gold * (band?.dropRate ?? 0) / GoldParts;
        if (band is not null && gold > 0)
        {
            Goods.Pay(fallen, eCurrencyType.Gold, gold).MustSucceed();
            fallen.Send(new SC_PKDeath_Gold_Panelty { downGold = gold, statusEffectId = band.penaltySE });
            Goods.Give(winner, SC_ItemObtain.eObtainType.PVP, CurrencyBalances.ItemOf(eCurrencyType.Gold), gold);
        }
        // The winner is told of his win even without gold. The message holds an int, so only the
        // number shown is capped, not the gold given.
        winner.Send(new SC_PVPWin { winType = eNotifyWinType.PVP, attackerzId = killer.Id, targetzId = victim.Id, gold = (int)Math.Min(gold, int.MaxValue) });
    }

    static eCommonResult Pardon(ItemUse use, int points)
    {
        var current = use.Player.Character.Info.chao;
        // With 100 points, an item worth 300 leaves 0. A player without points is refused before
        // the use is accepted.
        return current > 0 ? use.Accept(() => Set(use.Player, Math.Max(0, current - points))) : eCommonResult.NotEnoughRecoveryChao;
    }

    static SC_ChaoRecovery Atone(Player player)
    {
        var info = player.Character.Info;
        var points = Atonement.Points(ServerTables.Constants, info.chao);
        var price = Atonement.Price(ServerTables.Constants, info.chao, info.level);
        // Place, points and daily count are checked before paying, so a refused player keeps his
        // gold. A price of 0 skips the payment.
        var result = CheckAtonement(player, points);
        if (result == eCommonResult.Success && price > 0)
            result = Goods.Pay(player, eCurrencyType.Gold, price);
        if (result != eCommonResult.Success)
            return new() { result = result };
        Set(player, info.chao - points);
        Tickets.Change(player, own => own.chaoRecoveryCount--);
        return new() { chao = points, gold = price };
    }

    /// <summary>Checks whether the player may atone. Any priestess in reach is accepted.</summary>
    static eCommonResult CheckAtonement(Player player, int points)
    {
        var isAtPriestess = player.Zone.Actors.Exists(npc => npc.Ai.GetNpcType() == eNPCType.PkChaoPointRestore && player.Actor.Reaches(npc));
        if (!isAtPriestess)
            return eCommonResult.NPCUnavailableDistance;
        if (points < 1)
            return eCommonResult.NotEnoughRecoveryChao;
        var atonementsLeftToday = player.Character.Tickets.chaoRecoveryCount;
        return atonementsLeftToday < 1 ? eCommonResult.DailyChaoRecoveryCountOver : eCommonResult.Success;
    }
}
