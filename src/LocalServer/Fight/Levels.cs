using VYRShareLib;

namespace LocalServer;

/// <summary>Turns experience into levels, which bring stats, points and skills.</summary>
public static class Levels
{
    public static void Register(GameServer server) => server.PlayerEvents.On(PlayerEventKind.Gained, playerEvent =>
    {
        if (playerEvent.Id == ServerTables.Constants.expItemId)
            RaiseLevel(playerEvent.Player);
    });

    /// <summary>Raises a player to the highest level that his experience allows.</summary>
    static void RaiseLevel(Player player)
    {
        var info = player.Character.Info;
        var table = ServerTables.All.loaderExpHp;
        var before = info.level;
        var levelUp = new SC_LevelUp();
        while (info.level < ServerTables.Constants.maxLevel && info.exp >= table.GetExpAcc((short)(info.level + 1)))
        {
            info.level++;
            levelUp.gainSP += table.GetSP(info.level);
            levelUp.gainGP += table.GetGP(info.level);
        }
        if (info.level == before)
            return;
        info.sp += levelUp.gainSP;
        info.gp += levelUp.gainGP;
        info.totalGP += levelUp.gainGP;
        info.totalSP += levelUp.gainSP;
        levelUp.totalSP = info.totalSP;
        levelUp.level = info.level;
        var learned = SkillBook.LearnByLevel(player, fillsSlots: player.BotPlayer is not null);
        levelUp.levelUpSkill = learned.FindAll(skill => skill.skillLvl > 1);
        if (player.IsInZone)
            ApplyLevel(player.Actor, before, info.level);
        // Sends new skills before the level-up message, which only raises known skills.
        foreach (var skill in learned.Except(levelUp.levelUpSkill))
            player.SendInventoryUpdate(SkillBook.GainMessage(player, skill.skillId));
        player.SendInventoryUpdate(levelUp);
        player.Save();
        for (var level = before + 1; level <= info.level; level++)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.ReachedLevel, level);
    }

    /// <summary>Takes a percentage of the experience between this level and the next. The player keeps his level, and can buy the experience back.</summary>
    internal static void Lose(Player player, int percent)
    {
        var info = player.Character.Info;
        var table = ServerTables.All.loaderExpHp;
        var loss = Math.Min(table.GetExp((short)(info.level + 1)) * percent / 100, info.exp - table.GetExpAcc(info.level));
        if (loss <= 0)
            return;
        // Uses the type PVP, because Monster would make clients look for a killed monster.
        Goods.Give(player, SC_ItemObtain.eObtainType.PVP, ServerTables.Constants.expItemId, -loss);
        LostItems.Add(player, ServerTables.Constants.expItemId, loss);
    }

    static void ApplyLevel(Actor actor, short before, short level)
    {
        actor.Ai.SetLevel(level);
        actor.Ai.AddStat(actor.Ai.MakeStatDiff(before, level));
        actor.MarkChanged(eDirtyFlag.Level | eDirtyFlag.MaxHP);
        if (!actor.IsDead)
            actor.Ai.SetCurrentHP(actor.Record.maxHP);
    }
}
