using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class ExtensionTests : HeadlessGame
{
    [Theory]
    [InlineData("", 0)]
    [InlineData("abc", 891568578)]
    [InlineData("a", -1756872260)]
    [InlineData("Hud/WidgetHudQuest", -2076408962)]
    [InlineData("\uAC00", 224526414)]
    [InlineData("\u00FF", -1375924110)]
    [InlineData("\u0000", -1375924110)]
    public void Paths_have_keys_that_never_change(string path, int key) => Assert.Equal(key, path.GetCrcHashCode());

    [Theory]
    [InlineData(0, 59, 59, "59:59")]
    [InlineData(1, 0, 0, "01:00:00")]
    [InlineData(26, 3, 4, "02:03:04")]
    public void Countdowns_show_hours_when_there_are_some(int hours, int minutes, int seconds, string text) =>
        Assert.Equal(text, new TimeSpan(hours, minutes, seconds).GetTimeString());

    [Fact]
    public void Triggers_and_actions_lead_to_each_other()
    {
        Assert.Equal(36, (int)eAniTrigger.Skill2_1.ConvertSkillAni(2));
        Assert.Equal(eAniTrigger.__MAX__, eAniTrigger.Attack1.ConvertSkillAni(0));
        Assert.Equal(eAniTrigger.Attack8, eActionType.Attack8.GetAni());
        Assert.Equal(eActionType.Attack8, eAniTrigger.Attack8.GetAction());
        Assert.Equal(eAniTrigger.__MAX__, eActionType.SkillUse.GetAni());
        Assert.Equal([30, 34, 38, 42, 46], Enumerable.Range(0, 52).Where(ani => ((eAniTrigger)ani).IsFirstSkillAni()));
    }

    [Fact]
    public void A_sum_that_cannot_be_true_ends_at_the_highest_or_lowest_number()
    {
        Assert.Equal(3, new[] { 1, 2 }.BoundedSum(count => count));
        Assert.Equal(int.MaxValue, new[] { int.MaxValue, 7 }.BoundedSum(count => count));
        Assert.Equal(long.MinValue, new[] { long.MinValue, -1, long.MinValue }.BoundedSum(count => count));
    }

    [Fact]
    public void Colours_and_boxes()
    {
        Assert.Equal(new Color(0, 1, 1), new Color(1, 0, 0, 0.5f).Complementary());
        Assert.True(new Bounds(Vector3.Zero, Vector3.One).Contains2D(new Vector3(0.5f, 100, 0.5f)));
    }

    [Fact]
    public void Objects_are_hung_under_a_path_once()
    {
        Scenes.Create("scene");
        var first = new SceneObject("first").Transform;
        var second = new SceneObject("second").Transform;
        first.SetPathNameByString("A/B/C", null);
        first.Parent!.Object.SetActive(false);
        second.SetPathNameByString("A/B/D", null);
        Assert.Same(first.Parent, second.Parent);
        Assert.True(first.Object.ActiveInHierarchy);
        Assert.Equal(["A"], Scenes.Active.Roots.Select(root => root.Name));
        Assert.Equal(["C", "D"], first.Parent.Children.Select(child => child.Name));
    }
}
