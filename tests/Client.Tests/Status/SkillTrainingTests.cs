/*
 * Plays skill learning, skill books and the skill reset through a client joined to a server, and
 * checks that both hold the same levels, slots and points afterwards. LevelOf reads the client's
 * view, Use sends an item request, and AssertSkillsAgree compares the two sides. The remaining
 * tests look at the red dots and labels that depend on level and skill points.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class SkillTrainingTests : ItemGame
{
    const int ByPoints = 106, ByBook = 108, Book = 1161, ResetStone = 1124;

    static int LevelOf(int skillId) => SkillManager.instance.GetSkill_ById(skillId)?.skillLevel ?? 0;

    /// <summary>
    /// The frames before the request let the client learn of the new stack, which Held then looks
    /// up; the frames after it let the reply arrive.
    /// </summary>
    void Use(int itemId)
    {
        var stack = Stage.Give(itemId);
        Frames(3);
        Bags.SendUseItem(Held(stack), target_zId: 0, count: 1, is_auto_use: false);
        Frames(3);
    }

    void AssertSkillsAgree()
    {
        // Covers the ids 101 to 130. A skill that is unknown counts as level 0 on both sides, so a
        // skill that just one side knows shows up as a difference.
        Assert.All(Enumerable.Range(101, 30), id => Assert.Equal(Player.Character.Skills.GetValueOrDefault(id), LevelOf(id)));
        Assert.All(Player.Character.SkillSlots.Values.Where(static id => id != 0), id => Assert.True(SkillManager.instance.IsEquipedSkill(id)));
        Assert.Equal(Player.Character.Info.sp, Mine.sp);
    }

    [Fact]
    public void A_skill_reset_returns_points_but_keeps_skills_from_levels_and_books()
    {
        EnterGrownTo(30);
        var points = Mine.sp;
        var known = Player.Character.Skills.Keys.ToList();
        Send(new CS_SkillGain { skillId = ByPoints, skillLvl = 1 });
        Use(Book);
        // Three points are gone after both skills are learned. The reset below brings back the
        // full count while ByBook stays at level 1, so the book skill took none of them.
        Assert.Equal((1, 1, points - 3), (LevelOf(ByPoints), LevelOf(ByBook), Mine.sp));
        // A new login makes the client rebuild its skills from what the server kept, instead of
        // from the replies it has just handled.
        LogInAnew();
        AssertSkillsAgree();

        Use(ResetStone);
        Pass(0.5f);
        AssertToast("UI_SkillSetting_SkillReset_Notice_Success");
        Assert.Equal((0, 1, points), (LevelOf(ByPoints), LevelOf(ByBook), Mine.sp));
        Assert.All(known, id => Assert.True(LevelOf(id) > 0));
        AssertSkillsAgree();
    }

    [Theory]
    [InlineData(1, 101)]
    [InlineData(2, 201)]
    [InlineData(3, 301)]
    [InlineData(4, 401)]
    public void Skill_points_that_can_raise_no_skill_show_no_red_dot(int characterId, short first)
    {
        const int NextLevel = 8;
        Enter(new Hero { CharacterId = characterId });
        Stage.Level(5);
        Pass(1);
        Assert.True(SkillManager.instance.skillGainableReddots.Count > 0);
        Send(new CS_SkillGain { skillId = first, skillLvl = 2 });
        Assert.Equal(2, LevelOf(first));
        for (short level = 6; level <= NextLevel; level++)
        {
            Stage.Level(level);
            Pass(0.5f);
            // After the gain, levels 6 and 7 must show no dot, and level 8 must bring it back.
            // Checking the level in the same tuple proves that the level-up had reached the
            // client.
            Assert.Equal((level, level == NextLevel), (Mine.level, SkillManager.instance.skillGainableReddots.Count > 0));
        }
    }

    [Fact]
    public void The_skill_window_marks_tabs_with_learnable_skills_when_first_opened()
    {
        EnterGrownTo(30);
        UIManager.Open<WindowSkillManager>();
        Pass(0.5f);
        var tabs = UIManager.Find<PopupMenuSide>()!;
        Assert.True(tabs.GetBadgeCard(0) != null);
        Assert.True(tabs.GetBadgeCard(1) != null);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(30, false)]
    public void The_skill_window_shows_an_unmet_level_requirement_in_red(short level, bool isMissing)
    {
        EnterGrownTo(level);
        // The window takes its selected skill from this static value, so it has to be set before
        // Open.
        WindowSkillManager.DefaultSelectSkillData = DataManager.Instance.GetSkillData(ByPoints, 1);
        Pass(0.1f);
        var window = UIManager.Open<WindowSkillManager>()!;
        Pass(0.5f);
        Assert.Equal(isMissing, window.GetLabel("lbl_requireLevel_after")!.StartsWith("[ff0000]Lv.", StringComparison.Ordinal));
    }

    /// <summary>
    /// The refusals differ in cause: ByPoints needs a higher level than 10, its level 2 is asked
    /// for while level 1 is not yet learned, and ByBook is asked for without its book.
    /// </summary>
    [Theory]
    [InlineData(10, ByPoints, 1)]
    [InlineData(30, ByPoints, 2)]
    [InlineData(30, ByBook, 1)]
    [InlineData(30, 206, 1)]
    public void A_skill_with_unmet_requirements_cannot_be_learned(short level, int skillId, short skillLevel)
    {
        EnterGrownTo(level);
        var points = Mine.sp;
        Send(new CS_SkillGain { skillId = skillId, skillLvl = skillLevel });
        Assert.Equal((0, points), (LevelOf(skillId), Mine.sp));
        AssertSkillsAgree();
    }
}
