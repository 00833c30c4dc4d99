/*
 * Checks small helper methods that do not depend on each other: hash keys for paths, countdown
 * texts, conversions between animations and actions, bounded sums, colours, bounds and the placing
 * of objects by path. Only the last one needs a scene, which its test creates itself.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class ExtensionTests : HeadlessGame
{
    /// <summary>
    /// The keys must keep exactly these values. The last two cases show that different texts can
    /// share a key.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("abc", 891568578)]
    [InlineData("a", -1756872260)]
    [InlineData("Hud/WidgetHudQuest", -2076408962)]
    [InlineData("\uAC00", 224526414)]
    [InlineData("\u00FF", -1375924110)]
    [InlineData("\u0000", -1375924110)]
    public void GetCrcHashCode_returns_fixed_values_for_paths(string path, int key) => Assert.Equal(key, path.GetCrcHashCode());

    /// <summary>
    /// Whole days are dropped: 26 hours show as 02.
    /// </summary>
    [Theory]
    [InlineData(0, 59, 59, "59:59")]
    [InlineData(1, 0, 0, "01:00:00")]
    [InlineData(26, 3, 4, "02:03:04")]
    public void Countdowns_show_hours_only_if_needed(int hours, int minutes, int seconds, string text) =>
        Assert.Equal(text, new TimeSpan(hours, minutes, seconds).GetTimeString());

    [Fact]
    public void Animation_triggers_and_actions_are_converted_into_each_other()
    {
        // Skill animations come in groups of four from 30 on, as the last check shows, so 36 is
        // the third of the second group. __MAX__ stands for "no match" in both directions.
        Assert.Equal(36, (int)eAniTrigger.Skill2_1.ConvertSkillAni(2));
        Assert.Equal(eAniTrigger.__MAX__, eAniTrigger.Attack1.ConvertSkillAni(0));
        Assert.Equal(eAniTrigger.Attack8, eActionType.Attack8.GetAni());
        Assert.Equal(eActionType.Attack8, eAniTrigger.Attack8.GetAction());
        Assert.Equal(eAniTrigger.__MAX__, eActionType.SkillUse.GetAni());
        Assert.Equal([30, 34, 38, 42, 46], Enumerable.Range(0, 52).Where(ani => ((eAniTrigger)ani).IsFirstSkillAni()));
    }

    [Fact]
    public void BoundedSum_stops_at_the_limits_of_the_number_type()
    {
        Assert.Equal(3, new[] { 1, 2 }.BoundedSum(count => count));
        // Adding 7 would wrap around to a negative number; the sum stays at the largest int
        // instead.
        Assert.Equal(int.MaxValue, new[] { int.MaxValue, 7 }.BoundedSum(count => count));
        Assert.Equal(long.MinValue, new[] { long.MinValue, -1, long.MinValue }.BoundedSum(count => count));
    }

    [Fact]
    public void Complementary_inverts_a_colour_and_Contains2D_ignores_the_height()
    {
        Assert.Equal(new Color(0, 1, 1), new Color(1, 0, 0, 0.5f).Complementary());
        // A height of 100 is far above the box, and x and z lie exactly on its edge, which counts
        // as inside.
        Assert.True(new Bounds(Vector3.Zero, Vector3.One).Contains2D(new Vector3(0.5f, 100, 0.5f)));
    }

    [Fact]
    public void SetPathNameByString_reuses_existing_parents()
    {
        Scenes.Create("scene");
        var first = new SceneObject("first").Transform;
        var second = new SceneObject("second").Transform;
        first.SetPathNameByString("A/B/C", null);
        // Switches off B, so the second call has to find a parent that is inactive. It must reuse
        // it and switch it on again, which makes the first object active too.
        first.Parent!.Object.SetActive(false);
        second.SetPathNameByString("A/B/D", null);
        Assert.Same(first.Parent, second.Parent);
        Assert.True(first.Object.ActiveInHierarchy);
        Assert.Equal(["A"], Scenes.Active.Roots.Select(root => root.Name));
        Assert.Equal(["C", "D"], first.Parent.Children.Select(child => child.Name));
    }
}
