/*
 * Handles three ways to change skills: a client request that spends skill points, a skill book,
 * and an item that resets skills. Buy and Read each find the table row for the wanted level, pass
 * it through Check and finish in Learn, which stores the level and builds the reply. Forget hands
 * over to Reset, which lowers the skills and then rebuilds the client's state message by message.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Raises skills for skill points or with books, and resets them with an item.</summary>
static class SkillTraining
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_SkillGain, SC_SkillGain>(Buy);
        server.ItemUses.On(eItemType.skillBook, Read);
        server.ItemUses.On(eItemType.skillInit, Forget);
    }

    static SC_SkillGain Buy(Player player, CS_SkillGain request)
    {
        var row = SkillBook.RowsOf(player.Character).Find(row => row.skillId == request.skillId && row.skillLv == request.skillLvl);
        if (row is null)
            return new() { result = eCommonResult.CantLearnSkill };
        var result = Check(player, row, eSkillUnlockType.SP);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // Compares the points before subtracting them, so that sp can't become negative.
        if (player.Character.Info.sp < row.sPoint)
            return new() { result = eCommonResult.NotEnoughSP };
        // Sends no SC_SP_Update, because the client subtracts the points when it gets the reply.
        player.Character.Info.sp -= row.sPoint;
        return Learn(player, row, spentPoints: row.sPoint);
    }

    static eCommonResult Read(ItemUse use)
    {
        // Finds the skill that the book teaches: sPoint contains the book's item id.
        var row = SkillBook.RowsOf(use.Player.Character).Find(row => row.skillUnlockType == eSkillUnlockType.Item && row.sPoint == use.Row.itemId);
        if (row is null)
            return eCommonResult.CantLearnSkill;
        var result = Check(use.Player, row, eSkillUnlockType.Item);
        // Learns the skill only inside the callback given to Accept. A failed check returns its
        // error without calling Accept.
        return result == eCommonResult.Success ? use.Accept(() => use.Player.Send(Learn(use.Player, row, spentPoints: 0))) : result;
    }

    static eCommonResult Forget(ItemUse use)
    {
        var info = use.Player.Character.Info;
        // Refuses the item if no points are spent, even if books have raised skills, because there
        // would be nothing to refund.
        var hasSpentPoints = info.sp != info.totalSP;
        return hasSpentPoints ? use.Accept(() => Reset(use.Player)) : eCommonResult.CantLearnSkill;
    }

    static eCommonResult Check(Player player, DefaultSkillGroup row, eSkillUnlockType kind)
    {
        // An unknown skill counts as level 0, and levels must be learned one by one. At level 2,
        // the row for level 3 passes, level 2 is AlreadyHaveSkill and level 4 is NoFindSkill.
        var level = player.Character.Skills.GetValueOrDefault(row.skillId);
        if (level >= row.skillLv)
            return eCommonResult.AlreadyHaveSkill;
        if (level < row.skillLv - 1)
            return eCommonResult.NoFindSkill;
        if (player.Character.Info.level < row.requireLv)
            return eCommonResult.LowLevel;
        // Keeps a skill that needs a book from being bought with points, and the reverse.
        return row.skillUnlockType == kind ? eCommonResult.Success : eCommonResult.CantLearnSkill;
    }

    static SC_SkillGain Learn(Player player, DefaultSkillGroup row, int spentPoints)
    {
        SkillBook.SetLevel(player, row.skillId, row.skillLv);
        player.Save();
        return SkillBook.GainMessage(player, row.skillId, spentPoints);
    }

    /// <summary>Resets skills and refunds their points. Default and book skills stay at level 1.</summary>
    static void Reset(Player player)
    {
        var character = player.Character;
        // Copies the slots before any skill changes, because they are sent again at the end.
        var slots = character.SkillSlots.ToList();
        // Takes only the level 1 rows, so that each known skill is reset once.
        foreach (var first in SkillBook.RowsOf(character).Where(row => row.skillLv == 1 && character.Skills.ContainsKey(row.skillId)))
        {
            var isKept = first.skillUnlockType is eSkillUnlockType.Default or eSkillUnlockType.Item;
            SkillBook.SetLevel(player, first.skillId, (short)(isKept ? 1 : 0));
        }
        // Resets the client's skills. The next messages restore the points, skills and slots.
        player.Send(new SC_SkillInit());
        // Must be built before sp is refilled: with 12 of 50 points left, gainSP is 38, but
        // afterwards it would be 0.
        player.Send(new SC_SP_Update { gainSP = character.Info.totalSP - character.Info.sp, totalSP = character.Info.totalSP });
        character.Info.sp = character.Info.totalSP;
        // Leaves the slots alone, because the loop below restores the player's own arrangement.
        foreach (var skill in SkillBook.LearnByLevel(player, fillsSlots: false))
            player.Send(SkillBook.GainMessage(player, skill.skillId));
        foreach (var (slot, skillId) in slots)
        {
            // Empties the slots of skills that the reset removed, by sending skill id 0.
            var isKnown = character.Skills.ContainsKey(skillId);
            player.Send(SkillBook.ChangeSlot(player, new CS_SkillSlotChange { slotId = (byte)slot, skillId = isKnown ? skillId : 0 }));
        }
        player.Save();
    }
}
