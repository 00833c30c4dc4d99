/*
 * Gives the hero several quests that all end at the same NPC and checks which of them she holds
 * after each talk. EnterWith saves the quests before the hero enters, TalkOnce plays one talk to
 * its end and names its quest, and Claim takes the reward if one is offered. The order in which
 * she offers quests is left open, so the tests compare with whichever came first or collect the
 * ids in a set.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests that an NPC who is the goal of several quests offers a talk for each, one at a time.</summary>
public sealed class SharedNpcTests : QuestGame
{
    const int Ayla = 2011;

    /// <summary>
    /// The quest she would talk about now, or 0 for none. It fails if she is not loaded, so tests
    /// first wait until she is found and, where they expect a talk, until this is not 0.
    /// </summary>
    static int HeldQuest => Zone.FindCharacterByCharId(Ayla)!.GetZoneCharacterBehavior()!.questID;

    void EnterWith(params int[] questIds) => Enter(new Hero
    {
        ZoneId = Village, At = new(76, 120), Level = 45, Prepare = saved => saved.Quests = [.. questIds.Select(static id => new Quest { questId = id })],
    });

    int TalkOnce()
    {
        // Must be read before the talk, since finishing it can make her hold another quest.
        var held = HeldQuest;
        TalkTo(Ayla, UIName.POPUP_MESSAGE_NPC_MAIN);
        Pass(1);
        Click("PopUpMessageNpcMain/btn_skip");
        // A finished talk leaves its quest either completed or already gone from the list, and
        // both count.
        Until(() => Manager.GetQuest(held) is not { } quest || quest.IsCompletedQuest(), 5);
        return held;
    }

    [Theory]
    [InlineData(10301, 40043)]
    [InlineData(10283, 40043)]
    [InlineData(40043, 10283)]
    public void An_NPC_offers_the_other_quest_after_the_last_one_of_a_chain(int first, int second)
    {
        EnterWith(first, second);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        // Depending on the quest held, a new-quest window may open first; it is accepted so that
        // it cannot block the talk.
        if (UIManager.IsShown<PopupHudQuestNew>())
            Click("btn_quest_accept");
        var done = TalkOnce();
        Pass(3);
        if (UIManager.IsShown<PopupHudQuestComplete>())
            Click("btn_quest_reward_ok");
        Until(() => Manager.GetQuest(done) is not { } quest || quest.IsGetReward(), 5);
        Pass(3);
        // She may start with either quest, so the expected one is whichever has not been done.
        Assert.Equal(done == first ? second : first, HeldQuest);
    }

    [Fact]
    public void An_unclaimed_reward_does_not_delay_the_NPCs_talk_for_another_quest()
    {
        EnterWith(40023, 10283);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        var done = TalkOnce();
        // The reward is deliberately left unclaimed, and she must move on all the same.
        Pass(10);
        Assert.Equal(done == 40023 ? 10283 : 40023, HeldQuest);
    }

    [Fact]
    public void A_quest_talk_that_the_server_rejected_can_be_repeated()
    {
        EnterWith(40023, 10283);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        var held = HeldQuest;
        TalkTo(Ayla, UIName.POPUP_MESSAGE_NPC_MAIN);
        Pass(1);
        // Lowers the level on the server only, so the client still lets the talk finish and the
        // refusal comes as a reply.
        Player.Character.Info.level = 1;
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Sees("Result_LowLevelForAddQuest"));
        Player.Character.Info.level = 45;
        Pass(4);
        Assert.False(Manager.GetQuest(held)!.IsCompletedQuest());
        // A set would keep only one id if the same talk came twice, so the comparison below proves
        // two different ones.
        HashSet<int> talks = [TalkOnce()];
        Claim();
        talks.Add(TalkOnce());
        Assert.Equal([10283, 40023], talks.Order());
    }

    [Fact]
    public void An_NPC_of_three_quests_has_a_talk_for_each()
    {
        EnterWith(10283, 10133, 40023);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        HashSet<int> talks = [];
        for (var i = 0; i < 3; i++)
        {
            talks.Add(TalkOnce());
            Claim();
        }
        Assert.Equal([10133, 10283, 40023], talks.Order());
    }

    [Fact]
    public void An_NPC_keeps_the_talks_of_two_quests_after_a_visit_to_the_lobby()
    {
        EnterWith(40023, 10283);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(static () => ScreenQuery.Objects("btn_start").Exists(ScreenQuery.CanBePressed));
        // Reads a private field by name, so renaming questEventList breaks this test at run time
        // and not at compile time. The list must be empty in the lobby, or old NPCs would go on
        // receiving quest events.
        var watchers = typeof(QuestManager).GetField("questEventList", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!;
        Assert.Empty((System.Collections.ICollection)watchers.GetValue(Manager)!);
        Click("btn_start");
        Until(() => Stage.IsPlaying && Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        Pass(2);
        TalkOnce();
        Claim();
        // Leaves and comes back between the two talks, so the second has to outlast her removal
        // and return.
        Play(Stage.Travel(Village, 92, 30));
        Pass(2);
        Play(Stage.Travel(Village, 76, 120));
        Until(() => Zone.FindCharacterByCharId(Ayla) != null);
        Pass(1);
        Assert.False(Zone.FindCharacterByCharId(Ayla)!.GetZoneCharacterBehavior()!.IsNullQuest());
        TalkOnce();
        Claim();
        Assert.True(Zone.FindCharacterByCharId(Ayla)!.GetZoneCharacterBehavior()!.IsNullQuest());
    }

    void Claim()
    {
        // Gives the reward window time to open. Some quests show none, so the click is optional.
        Pass(3);
        if (UIManager.IsShown<PopupHudQuestComplete>())
            Click("btn_quest_reward_ok");
        Pass(2);
    }

    [Fact]
    public void An_NPC_keeps_the_talks_of_two_quests_after_a_journey_and_a_lost_connection()
    {
        EnterWith(40023, 10283);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        Play(Stage.Travel(Meadow, 20, 200));
        Pass(1);
        Play(Stage.Travel(Village, 76, 120));
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        CutLine();
        Pass(2);
        Until(() => Zone.FindCharacterByCharId(Ayla) != null && HeldQuest != 0);
        var done = TalkOnce();
        Pass(3);
        if (UIManager.IsShown<PopupHudQuestComplete>())
            Click("btn_quest_reward_ok");
        Pass(3);
        Assert.Equal(done == 40023 ? 10283 : 40023, HeldQuest);
        // The new hero is given no quests, so she must hold 0. Anything else would be left over
        // from the previous login.
        LogInAnew(new Hero { Name = "Second", ZoneId = Village, At = new(76, 120) });
        Until(() => Zone.FindCharacterByCharId(Ayla) != null);
        Pass(2);
        Assert.Equal(0, HeldQuest);
    }
}
