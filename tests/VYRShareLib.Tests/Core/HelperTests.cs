/*
 * Covers small helpers: vector geometry on the ground plane, float comparison, text and enum
 * parsing, skill slot conversion and setting members by name. The tests are independent of each
 * other; the nested Record exists only as a target for SetValueForce.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests;

public class HelperTests
{
    [Fact]
    public void Vector_angles_and_distances_ignore_the_height()
    {
        var east = new Vector3(1, 5, 0);
        // The cosine of 90 degrees is not exactly 0 in floating point, hence the tolerance. The
        // vector's height of 5 must not spoil the match with a height of 0.
        Assert.True(east.RotateY(90).Equal(new Vector3(0, 0, -1), 1e-6f));
        // Angles are in degrees and grow from +Z towards +X, so +X is at 90 and -Z at 180.
        Assert.Equal(90, east.GetAngle(), 4);
        Assert.Equal(180, new Vector3(0, 0, -1).GetAngle(), 4);
        Assert.Equal(new Vector3(0, 0, 1), east.Left2D());
        Assert.Equal(new Vector3(0, 0, -1), east.Right2D());
        // X and Z differ by 3 and 4, which gives 5; the height difference of 200 must not count.
        Assert.Equal(5, new Vector3(3, 100, 0).Distance2D(new Vector3(0, -100, 4)));
    }

    /// <summary>
    /// Between 1000 and 1001 the relative difference is about 1e-3, above the tolerance of 1e-4.
    /// Against 0 a relative difference would be large however small the other number is, so the
    /// first row needs an absolute check.
    /// </summary>
    [Theory]
    [InlineData(0, 1e-7f, 1e-6f, true)]
    [InlineData(1000, 1001, 1e-4f, false)]
    [InlineData(1000, 1000.1f, 1e-4f, true)]
    [InlineData(-5, 5, 0.5f, false)]
    public void NearlyEqual_uses_a_relative_tolerance_except_near_zero(float a, float b, float epsilon, bool expected) =>
        Assert.Equal(expected, VYRLibExtensions.NearlyEqual(a, b, epsilon));

    /// <summary>
    /// The sign is dropped with the other non-digits, and a number too large for an int gives 0, as
    /// does a text without digits.
    /// </summary>
    [Theory]
    [InlineData("-12", 12)]
    [InlineData("a1b2", 12)]
    [InlineData("", 0)]
    [InlineData("99999999999", 0)]
    public void ConvertToInt_reads_only_the_digits_of_a_text(string text, int number) => Assert.Equal(number, ETCUtils.ConvertToInt(text));

    [Fact]
    public void Enums_are_parsed_by_name_and_hashed_by_value()
    {
        Assert.Equal(eItemGrade.Legend, ETCUtils.ParseEnum<eItemGrade>("legend"));
        Assert.Equal(eItemGrade.None, ETCUtils.ParseEnum<eItemGrade>("nothing"));
        Assert.Equal(200, new NPCTypeComparer().GetHashCode((eNPCType)200));
        Assert.Equal(-2, new eStatComparer().GetHashCode((eStat)(-2)));
    }

    [Fact]
    public void Skill_slots_are_converted_to_animation_triggers()
    {
        Assert.True(eSkillSlot.Awaken.ConvertSlotToAni(out var trigger));
        Assert.Equal(46, (int)trigger);
        Assert.False(eSkillSlot.Passive.ConvertSlotToAni(out trigger));
        // A slot without a trigger reports __MAX__. The numeric checks fail if a change to the
        // enum shifts its values.
        Assert.Equal(eAniTrigger.__MAX__, trigger);
        Assert.Equal(51, (int)trigger);
        // 513 is 512 + 1, so the result carries two bits.
        Assert.Equal(513, (int)eDirtyFlag.None.SetDirty(eStat.HPMaxPer));
    }

    class Record
    {
        public int field = -1;
        /// <summary>
        /// The private setter cannot be called from the test, so SetValueForce has to reach it by
        /// name.
        /// </summary>
        public string Property { get; private set; } = "";
        public string Read => Property;
    }

    [Fact]
    public void SetValueForce_sets_members_by_name_and_ignores_missing_ones()
    {
        var record = new Record();
        ETCUtils.SetValueForce(record, "field", 3);
        ETCUtils.SetValueForce(record, "Property", "text");
        ETCUtils.SetValueForce(record, "missing", 1);
        Assert.Equal((3, "text"), (record.field, record.Read));
    }
}
