/*
 * Checks that levels, stat points, runes and an awakening have the same effect on the client and
 * on the local server. Stage changes the server side, Send and the popups act as the player, and
 * the tests then compare Mine and the client's CharacterAi with Player, the server's view. The
 * last tests cover the points selected in the status popup, which exist only on the client until
 * they are sent.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class GrowthTests : ItemGame
{
    [Fact]
    public void A_late_awakening_teaches_its_skill_and_keeps_drops_for_the_own_class()
    {
        const int LastOfAwakening = 40043, CursedKnight = 1036, AwakenedSkill = 111, Warriors = 1;
        EnterGrownTo(45);
        var knight = Stage.Spawn(CursedKnight, east: 30);
        var before = FindOwnGear();
        Stage.GiveQuest(LastOfAwakening);
        Stage.FinishQuest(LastOfAwakening);
        Send(new CS_QuestReward { questId = LastOfAwakening });
        Pass(0.5f);
        // A missing skill counts as level 0, so the comparison fails with readable values instead
        // of a null error.
        Assert.Equal((11, (short)1), (Mine.characterId, SkillManager.instance.GetSkill_ById(AwakenedSkill)?.skillLevel ?? 0));
        // Drops are random, so the two counts only have to be similar. The character id has
        // changed by now, but gear for the same class must keep dropping.
        Assert.InRange(FindOwnGear(), before * 0.7, before * 1.4);

        int FindOwnGear() => Stage.Run(() => Enumerable.Range(0, 5000).Sum(_ => Goods.Drops(Player.Actor, knight)
            .Count(static piece => DataManager.Instance.GetItemData(piece.itemId)!.equipClassType == Warriors)));
    }

    const int RuneStone = 1331, StrengthRune = 1;

    /// <summary>
    /// Builds the request exactly as asked, with an empty list, repeated stats or negative counts,
    /// so that the refusals can be tested too.
    /// </summary>
    static CS_StatGrowPoint_Use Points(params (eStat Stat, int Count)[] wanted) =>
        new() { gpUseList = [.. wanted.Select(static one => new StatGrow { statId = (int)one.Stat, growLv = one.Count })] };

    static int Strength => Me.GetCharacterAi().GetStat(eStat.Str);

    void OpenPoints()
    {
        Click("btn_character1");
        Click("PopupCharacterStatus/btn_tab2");
        Click("btn_StatUp_Open");
    }

    /// <summary>
    /// Adds the free points and the maximum HP to the inherited comparison, with the server's
    /// figures as the expected ones.
    /// </summary>
    void AssertAgreement()
    {
        AssertBothSidesAgree();
        Assert.Equal((Player.Character.Info.gp, Player.Actor.Record.maxHP), (Mine.gp, Me.GetCharacterAi().GetMaxHP()));
    }

    /// <summary>
    /// The numbers of frames let the level-up fall into different moments of the zone change, while
    /// the client may not yet be ready for its packets.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(10)]
    [InlineData(14)]
    public void A_level_gained_during_a_zone_change_grants_its_points_and_skills(int frames)
    {
        EnterGrownTo(28);
        var player = Player;
        Stage.Run(() => Stage.Server.Travel.To(player, LocalServer.Place.AtSpawner(Meadow)));
        Frames(frames);
        // Gives just the experience missing to the total of level 42, so the character rises from
        // 28 in one step.
        Stage.Run(() => LocalServer.Goods.Give(player, SC_ItemObtain.eObtainType.Cheat, LocalServer.ServerTables.Constants.expItemId,
            LocalServer.ServerTables.All.loaderExpHp.GetExpAcc(42) - player.Character.Info.exp));
        Arrive();
        Pass(1);
        var own = Player.Character.Info;
        Assert.Equal(42, Mine.level);
        Assert.Equal(own.sp, Mine.sp);
        Assert.Equal(own.totalSP, Mine.totalSP);
        Assert.Equal(own.gp, Mine.gp);
        Assert.Equal(own.totalGP, Mine.totalGP);
        Assert.Equal(Player.Character.Skills.Keys.Order(), SkillManager.instance.GetSkillList().Select(skill => skill.skillId).Order());
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_level_gained_with_a_teleport_within_the_zone_adds_its_stats_once()
    {
        EnterGrownTo(30);
        var player = Player;
        // Both happen in one server step, so the level-up and the teleport reach the client close
        // together. Applying the new stats twice would make the two sides differ.
        Stage.Run(() =>
        {
            LocalServer.Goods.Give(player, SC_ItemObtain.eObtainType.Cheat, LocalServer.ServerTables.Constants.expItemId,
                LocalServer.ServerTables.All.loaderExpHp.GetExpAcc(31) - player.Character.Info.exp);
            Stage.Server.Travel.To(player, LocalServer.Place.Of(player.Actor));
        });
        Pass(1);
        Assert.Equal(31, Me.GetCharacterAi().level);
        AssertBothSidesAgree();
    }

    [Fact]
    public void Client_and_server_agree_on_stats_after_gear_points_runes_and_a_reset()
    {
        EnterGrownTo(30);
        Stage.Wear(RareAxe);
        Stage.Give(RuneStone, 10);
        // The reset at the end costs gold, so its price is given here.
        Stage.Give(Gold, (int)PopupStatReset.Price);
        Frames(3);
        var plain = Strength;
        var points = Mine.gp;

        Send(Points((eStat.Str, 2), (eStat.HpMax, 1)));
        // Two points in Str add 4, and the point in HpMax is paid from the same supply, which
        // makes 3 points spent.
        Assert.Equal((plain + 4, points - 3), (Strength, Mine.gp));
        AssertAgreement();

        Send(new CS_StatRune_Use { statRuneGroupId = StrengthRune, step = 2 });
        Send(new CS_StatRune_Use { statRuneGroupId = StrengthRune, step = 3 });
        // The two rune steps add 1 Str on top of the 4 from points.
        Assert.Equal(plain + 5, Strength);
        LogInAnew();
        // After a new login the stats are built from the saved state and must come to the same
        // sum.
        Assert.Equal(plain + 5, Strength);
        AssertAgreement();

        Send(new CS_StatGrowPoint_Reset());
        // The reset returns the 3 points and takes back their 4 Str, but the rune keeps its 1.
        Assert.Equal((plain + 1, points), (Strength, Mine.gp));
        AssertAgreement();
    }

    [Fact]
    public void Rejected_stat_point_and_rune_requests_change_nothing()
    {
        EnterGrownTo(30);
        // Spends a point first so that a reset would have something to undo. Without gold it must
        // be refused.
        Send(Points((eStat.Str, 1)));
        Stage.Take(Gold);
        var before = (Strength, Mine.gp);
        // Covers an empty request, a negative count, a repeated stat, stats that are not accepted,
        // a count that would overflow when doubled, and 149 points spread over entries of at most
        // 50. The rune requests fail too, as this test gives no rune stones.
        IPacket[] refused =
        [
            Points(), Points((eStat.Str, -1)), Points((eStat.Str, 1), (eStat.Str, 1)), Points((eStat.Def, 1)), Points((eStat.Str, int.MaxValue)),
            Points((eStat.Str, 49), (eStat.Dex, 50), (eStat.Con, 50)), Points(((eStat)204, 1)), new CS_StatGrowPoint_Reset(),
            new CS_StatRune_Use { statRuneGroupId = StrengthRune, step = 2 }, new CS_StatRune_Use { statRuneGroupId = StrengthRune, step = 5 },
        ];
        foreach (var request in refused)
        {
            Send(request);
            Assert.Equal(before, (Strength, Mine.gp));
            // The client may look unchanged while the server has accepted something, so both sides
            // are compared after each request.
            AssertAgreement();
        }
        Assert.Empty(Player.Character.Runes);
    }

    [Fact]
    public void A_rejected_stat_point_request_clears_the_selected_points()
    {
        EnterGrownTo(30);
        OpenPoints();
        var panel = UIManager.Find<PopupCharacterStatusUp>()!;
        // Selects as many points as possible, which uses up the whole supply.
        panel.OnChangeStat(0, isUp: true, isMax: true);
        Assert.Equal(Mine.gp, panel.GetUsedGP());

        Receive(new SC_StatGrowPoint_Use { result = eCommonResult.NotEnoughGP });
        Assert.Equal(0, panel.GetUsedGP());
        // Selecting again shows that the panel counts from zero and still works after the refusal.
        panel.OnChangeStat(0, isUp: true, isMax: false);
        Assert.Equal(1, panel.GetUsedGP());
    }

    [Fact]
    public void Receiving_gold_keeps_the_selected_stat_points()
    {
        EnterGrownTo(30);
        OpenPoints();
        var panel = UIManager.Find<PopupCharacterStatusUp>()!;
        panel.OnChangeStat(0, isUp: true, isMax: false);

        Stage.Give(Gold, 100);
        Pass(0.5f);
        Assert.Equal(1, panel.GetUsedGP());
        // Index 0 is the entry raised above. Its row in the other popup must still be marked after
        // the gold arrived.
        var raised = panel.GetStatUpList()[0].statId;
        var row = UIManager.Find<PopupCharacterStatus>()!.Object.AllInChildren<CardCharacterStat>().First(card => card.statUp.statId == raised);
        Assert.True(row.GetVisible("obj_stat_on"));
    }

    [Fact]
    public void Escape_at_the_question_keeps_the_selected_stat_points()
    {
        EnterGrownTo(30);
        OpenPoints();
        var panel = UIManager.Find<PopupCharacterStatusUp>()!;
        panel.OnChangeStat(0, isUp: true, isMax: false);
        Click("PopupCharacterStatusUp/btn_use");
        Pass(0.6f);
        // Back must close only the price question, not discard the selection in the panel behind
        // it.
        PressBack();
        Pass(0.6f);
        Assert.False(UIManager.IsShown<PopUpPrice>());
        Assert.Equal(1, panel.GetUsedGP());
    }
}
