/*
 * Gives BodiesTests the exact bytes of skill, stat, ticket and shard messages, mostly one or two
 * small cases for each type.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class SkillBodies
{
    /// <summary>
    /// List items keep their order, zeros and duplicates, so materialList 7, 0, 7 becomes 10 07 10
    /// 00 10 07. An item object omits its own zero members: in gpUseList, new() is just 0A 00, and
    /// new(5, 0) writes only its first member.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new CS_SkillSlotChange { slotId = 11 }, "08 0B"),
        new(new CS_SkillSlotChange { slotId = 1, skillId = 1001 }, "08 01 10 E9 07"),
        new(new CS_SkillGain { gainType = eSkillGainType.SP, skillId = 7, skillLvl = 2 }, "08 01 10 07 18 02"),
        new(new SC_SkillGain(), "2A 00"),
        new(new SC_SkillCoolReset(), "0A 00"),
        new(new SC_SkillCoolSet { skillSlot = { skillId1 = 5, skillCooldown1 = 30 } }, "0A 04 10 05 18 1E"),
        new(new SC_LevelUp { level = 30, gainSP = 1, totalSP = 29, levelUpSkill = { new() { skillId = 7, skillLvl = 2 } } }, "08 1E 10 01 18 1D 2A 04 08 07 10 02"),
        new(new SC_UserTicket_Update { currencyType = eCurrencyType.ChaoRecovery, value = 3 }, "08 80 40 10 03"),
        new(new SC_UserTicket_Update { currencyType = eCurrencyType.PaidCash }, "08 FE FF FF FF FF FF FF FF FF 01"),
        new(new CS_StatGrowPoint_Use { gpUseList = { new(), new(5, 0), new(0, 1) } }, "0A 00 0A 02 08 05 0A 02 10 01"),
        new(new SC_StatRune_Use(), "12 00"),
        new(new Stat(), ""),
        new(new CS_Shard_Grow { materialList = { 7, 0, 7 } }, "10 07 10 00 10 07"),
        new(new CS_Shard_Enchant { targetShard_mId = 1, scrollItem_mId = 2 }, "08 01 10 02"),
    ];
}
