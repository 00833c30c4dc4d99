using VYRShareLib;

namespace LocalServer;

/// <summary>The skills that a character has learned, and those in its slots.</summary>
public static class SkillBook
{
    public static void Register(GameServer server)
    {
        server.Selecting += PrepareSkills;
        server.On<CS_SkillSlotChange, SC_SkillSlotChange>(ChangeSlot);
    }

    /// <summary>Returns a skill at its learned level; null if the character has not learned it.</summary>
    public static SkillSequence? Find(SavedCharacter character, int skillId) =>
        character.Skills.TryGetValue(skillId, out var level) ? ServerTables.All.GetSkillData(skillId, level) : null;

    /// <summary>Returns the skills of the character's class, one row for each skill level.</summary>
    public static List<DefaultSkillGroup> RowsOf(SavedCharacter character)
    {
        var groups = ServerTables.All.loaderSkillGroup;
        var row = ServerTables.All.GetCharacterStatData(character.Info.characterId)!;
        return [.. groups.GetUserDefaultSkillGroup(row.GetSkillGroup()), .. groups.GetUserDefaultSkillGroup(row.GetSkillGroupEx())];
    }

    /// <summary>Creates the message about a skill's new level, with the points that it has cost.</summary>
    public static SC_SkillGain GainMessage(Player player, int skillId, int points = 0)
    {
        var level = player.Character.Skills[skillId];
        return new() { skillId = skillId, skillLvl = level, subSP = points, gainSkill = new Skill { charGuId = player.Id, skillId = skillId, skillLevel = level } };
    }

    /// <summary>Sets the level of a skill, 0 to forget it. The caller notifies the client and saves.</summary>
    public static void SetLevel(Player player, int skillId, short level)
    {
        var character = player.Character;
        var before = Find(character, skillId);
        if (level > 0)
            character.Skills[skillId] = level;
        else
            character.Skills.Remove(skillId);
        if (level == 0 && before is not null && character.SkillSlots.GetValueOrDefault(before.skillSlot) == skillId)
            character.SkillSlots.Remove(before.skillSlot);
        if (!player.IsInZone)
            return;
        // Applies the new effect before removing the old one. Otherwise, max HP could drop for a moment and cut HP.
        player.Actor.Ai.ApplyPassiveStatusEffect(PassiveOf(Find(character, skillId)));
        player.Actor.Ai.RemovePassiveStatusEffect(PassiveOf(before));
        ShowSlots(player);
    }

    /// <summary>Teaches the skills that come with class and level. Returns the new and improved skills.</summary>
    /// <param name="fillsSlots">true to put new skills into empty slots, false if the client does so itself</param>
    internal static List<SkillLevelUp> LearnByLevel(Player player, bool fillsSlots)
    {
        var character = player.Character;
        List<SkillLevelUp> learned = [];
        foreach (var row in RowsOf(character).Where(ComesByItself))
        {
            if (character.Skills.GetValueOrDefault(row.skillId) >= row.skillLv)
                continue;
            SetLevel(player, row.skillId, row.skillLv);
            learned.Add(new SkillLevelUp { skillId = row.skillId, skillLvl = row.skillLv });
            if (fillsSlots && Find(character, row.skillId) is { IsCanEquip: true } skill)
                character.SkillSlots.TryAdd(skill.skillSlot, skill.id);
        }
        if (player.IsInZone)
            ShowSlots(player);
        return learned;

        bool ComesByItself(DefaultSkillGroup row)
        {
            var isFree = row.skillUnlockType is eSkillUnlockType.Default or eSkillUnlockType.LevelUpGain;
            return isFree && row.requireLv <= character.Info.level;
        }
    }

    /// <summary>Gives a new actor its character's passive skills and skill slots.</summary>
    internal static void Equip(Player player)
    {
        foreach (var skillId in player.Character.Skills.Keys)
            player.Actor.Ai.ApplyPassiveStatusEffect(PassiveOf(Find(player.Character, skillId)));
        if (player.BotPlayer is not null)
            LearnByLevel(player, fillsSlots: true);
        ShowSlots(player);
    }

    static StatusEffect? PassiveOf(SkillSequence? skill) => skill is { skillType: eSkillType.Passive, units: [var unit, ..] } ? unit.statusEffect : null;

    /// <summary>Sends the skills in the player's slots to nearby clients, so that they can load the animations.</summary>
    static void ShowSlots(Player player)
    {
        var actor = player.Actor;
        foreach (var (slot, skillId) in player.Character.SkillSlots)
        {
            var skill = new SkillIdentity { skillId = skillId, skillLevel = player.Character.Skills[skillId] };
            if (actor.Record.skillIdentity.GetValueOrDefault(slot)?.IsSame(skill) == true)
                continue;
            actor.Record.skillIdentity[slot] = skill;
            actor.PendingUpdate.skillIdentity[slot] = skill;
        }
    }

    static void PrepareSkills(Player player, SC_Character_Select reply)
    {
        var character = player.Character;
        LearnByLevel(player, fillsSlots: true);
        reply.skillList = [.. character.Skills.Select(skill => new Skill { charGuId = player.Id, skillId = skill.Key, skillLevel = skill.Value })];
        reply.skillSlot.charGuId = player.Id;
        foreach (var (slot, skillId) in character.SkillSlots)
        {
            reply.skillSlot.SetSkillSlot(slot, skillId, enableTimeMs: 0);
            var secondsLeft = Math.Max(0, character.SkillSlotCooldowns.GetValueOrDefault(slot) - player.Server.Clock.Seconds);
            reply.skillSlot.SetSkillCoolDown(slot, (long)Math.Ceiling(secondsLeft));
        }
    }

    internal static SC_SkillSlotChange ChangeSlot(Player player, CS_SkillSlotChange request)
    {
        var slot = (eSkillSlot)request.slotId;
        if (player.Session!.Character is not { } character || !slot.IsSlotSkill())
            return new() { result = eCommonResult.InvalidArgument };
        if (request.skillId != 0 && Find(character, request.skillId)?.skillSlot != slot)
            return new() { result = eCommonResult.InvalidArgument };
        if (request.skillId == 0)
            character.SkillSlots.Remove(slot);
        else
            character.SkillSlots[slot] = request.skillId;
        if (player.IsInZone)
            ShowSlots(player);
        player.Save();
        return new() { slotId = request.slotId, skillId = request.skillId };
    }
}
