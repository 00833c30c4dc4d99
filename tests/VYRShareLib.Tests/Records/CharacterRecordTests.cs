/*
 * Pins down the arithmetic and the edge cases of the character records: spending and adding cash,
 * changing skill slots, and adding, setting and subtracting stats. Each test builds its own
 * record, calls it directly and checks both the returned values and the state left behind.
 */
using VYRShareLib;

namespace VYRShareLibTests.Records;

public class CharacterRecordTests
{
    /// <summary>
    /// The user has 30 paid and 50 free. A price of 45 takes all 30 paid and 15 free; 81 exceeds
    /// the total of 80, so nothing is taken and both amounts are 0.
    /// </summary>
    [Theory]
    [InlineData(20, true, 20, 0)]
    [InlineData(30, true, 30, 0)]
    [InlineData(45, true, 30, 15)]
    [InlineData(80, true, 30, 50)]
    [InlineData(81, false, 0, 0)]
    [InlineData(0, true, 0, 0)]
    public void The_paid_cash_is_spent_before_the_free_cash(long price, bool enough, long fromPaid, long fromFree)
    {
        var user = new UserInfo { paidCash = 30, freeCash = 50 };
        Assert.Equal(enough, user.SubCash(price, out var subFree, out var subPaid));
        Assert.Equal((fromPaid, fromFree), (subPaid, subFree));
        Assert.Equal((30 - fromPaid, 50 - fromFree), (user.paidCash, user.freeCash));
    }

    /// <summary>
    /// The upper bound is 99,999,999,999: adding 100 to 99,999,999,990 stops there. Adding -6 to 5
    /// stops at 0 instead of -1.
    /// </summary>
    [Theory]
    [InlineData(99_999_999_990, 8, 99_999_999_998)]
    [InlineData(99_999_999_990, 100, 99_999_999_999)]
    [InlineData(5, -6, 0)]
    public void Free_cash_stays_within_its_bounds(long before, long value, long after)
    {
        var user = new UserInfo { paidCash = 7, freeCash = before };
        user.AddFreeCash(value);
        Assert.Equal((after, 7L), (user.freeCash, user.paidCash));
    }

    [Fact]
    public void A_skill_slot_reports_removed_and_new_skills()
    {
        var slots = new SkillSlot();
        var heard = new List<string>();
        slots.OnSkillRemove += id => heard.Add($"-{id}");
        slots.OnSkillSet += (id, time) => heard.Add($"+{id}@{time}");

        Assert.True(slots.SetSkillSlot(eSkillSlot.Awaken, 1234, 0));
        // Setting the same skill with another time still reports a removal before the new skill,
        // while skill 0 reports only a removal. The refused Buff1 call reports nothing.
        Assert.True(slots.SetSkillSlot(eSkillSlot.Awaken, 1234, 5));
        Assert.True(slots.SetSkillSlot(eSkillSlot.Awaken, 0, 0));
        Assert.False(slots.SetSkillSlot(eSkillSlot.Buff1, 1234, 0));
        Assert.Equal(["+1234@0", "-1234", "+1234@5", "-1234"], heard);

        slots.SetSkillCoolDown(eSkillSlot.Special, 12);
        slots.SetSkillCoolDown(eSkillSlot.HP, 12);
        // The cooldown is kept as a whole number and as a float, and both must change together.
        Assert.Equal((12L, 12f), (slots.skillCooldown3, slots.fSkillCoolTime3));
        slots.skillId5 = 7;
        Assert.Equal((7, 0), (slots.GetSkillSlotmId(eSkillSlot.Awaken), slots.GetSkillSlotmId(eSkillSlot.Passive)));
    }

    [Fact]
    public void Adding_or_setting_a_stat_of_0_changes_nothing()
    {
        var stat = new Stat();
        stat.AddStatUnit(eStat.Str, 0);
        Assert.Empty(stat.statDict);
        stat.SetStat(eStat.Str, 7);
        stat.SetStat(eStat.Str, 0);
        Assert.Equal(7, stat.GetStat(eStat.Str));
        // Str goes from 7 to 0 and the missing Dex from 0 to -2. Both keys remain, so the count is
        // 2.
        stat.SubStat(new Stat { statDict = { [eStat.Str] = 7, [eStat.Dex] = 2 } });
        Assert.Equal((0, -2, 2), (stat.GetStat(eStat.Str), stat.GetStat(eStat.Dex), stat.statDict.Count));
        // 5010 is the last number converted to a stat here; 5011 and -1 give None.
        Assert.Equal((eStat.eStat_Max, eStat.None, eStat.None), (Stat.ConvertType(5010), Stat.ConvertType(5011), Stat.ConvertType(-1)));
    }
}
