/*
 * Checks the ranking window from request to display. Opening it or choosing a tab sends
 * CS_RankingInfo, the reply SC_RankingInfo fills RankingUIManager, and the window shows the list
 * and the hero's own rank from there. Stage.BotGuilds supplies rivals and Stage.CountRankings
 * takes a new count on demand, while the weekly gifts follow when the server's clock is advanced.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class RankingTests : GuildGame
{
    /// <summary>
    /// Numbers of different kinds: FirstPlace is a status effect, GuildBox an item.
    /// </summary>
    const int FirstPlace = 7201, GuildBox = 1603;

    static RankingUIManager Rankings => RankingUIManager.Instance;
    /// <summary>
    /// Looked up at each use, so it follows the window through closing and reopening, but it may be
    /// used only while the window exists.
    /// </summary>
    static UIBase Window => UIManager.Find<WindowRanking>()!;

    [Fact]
    public void Each_ranking_tab_requests_its_list_only_once()
    {
        EnterAs();
        Stage.BotGuilds();
        OpenFromMenu("btn_ranking");
        Assert.Equal($"No. {Rankings.myRankingInfo.ranking.ranking}", Window.GetLabel("myRankInfo_rank"));
        foreach (var (tab, card) in ((int, string)[])[(1, "ListCardGuildRank"), (2, "ListCardBattleRank"), (3, "ListCardCharRank")])
        {
            Click($"CardMenuSide{tab:D2}");
            Assert.NotEmpty(ScreenQuery.Objects(card));
            // The hero has joined no guild here, so the guild tab alone shows a dash for the
            // hero's rank.
            Assert.Equal(tab == 1, Window.GetLabel("myRankInfo_rank") == "-");
        }
        Assert.All(Rankings.GetRankingData(eRankingType.Class)!, row => Assert.Equal(1, row.characterId));
        // Opening the window sends the first request and each of the three tabs adds one, in the
        // order in which they were clicked.
        Assert.Equal([101, 201, 301, 501], Sent<CS_RankingInfo>().Select(sent => (int)sent.rankingType));

        Click("PopupTopbar/btn_close");
        Play(Stage.Travel(Meadow));
        OpenFromMenu("btn_ranking");
        Assert.NotEmpty(ScreenQuery.Objects("ListCardCharRank"));
    }

    [Fact]
    public void The_first_rank_grants_a_status_effect_and_a_weekly_gift()
    {
        EnterAs();
        Stage.BotGuilds();
        // The first count comes before the hero is strong enough and provides the previous rank.
        // The second, at level 50, makes the hero first.
        Stage.CountRankings();
        Assert.Null(Me.GetCharacterAi().GetCharStatusEffect(FirstPlace));
        Stage.Level(50);
        Stage.CountRankings();
        OpenFromMenu("btn_ranking");
        var place = Rankings.myRankingInfo.ranking;
        // The label shows the places gained. For someone now first that is the last rank minus
        // one: from fourth to first it reads 3.
        Assert.Equal((1, $"{place.lastRanking - 1}", true), (place.ranking, Window.GetLabel("myRankInfo_rankUp_label"), Window.GetVisible("myRankInfo_rankUp_mark")));
        Assert.NotNull(Me.GetCharacterAi().GetCharStatusEffect(FirstPlace));

        var first = ScreenQuery.Objects("ListCardCharRank")[0];
        Press(first.GetInChildren<CardItem>()!.Object);
        Assert.True(PopupDetailInfoItem.Shared.IsShow);
        // The item's popup is closed before the row itself is pressed, because the two presses
        // must open different windows.
        PopupDetailInfoItem.Shared.Hide();
        Press(first);
        Assert.Contains(UI.GetUIList(), ui => ui is PopupCraftTooltip { IsShow: true });

        Assert.Empty(Player.Character.Letters);
        Servers.Clock.Advance(TimeSpan.FromDays(7));
        Frames(4);
        Assert.Contains(Player.Character.Letters.SelectMany(letter => letter.Attachments), piece => piece.itemId == 1604);
    }

    [Fact]
    public void The_rank_of_a_guild_brings_a_weekly_gift_to_its_members()
    {
        EnterAs();
        Stage.BotGuilds();
        // Joins the guild with the most contribution points, so that the expected guild rank is 1
        // whichever guilds the bots have.
        Stage.JoinGuild(Stage.Run(() => Stage.Server.Guilds.On(Player.ServerGroupId).MaxBy(static guild => guild.Record.contributePoint)!.Name));
        OpenFromMenu("btn_ranking");
        Click("CardMenuSide01");
        Assert.Equal((1, ItemUtil.GetItemName(GuildBox)), (Rankings.myRankingInfo.ranking.ranking, Window.GetLabel("myRankInfo_rankBuff_label")));
        Click("PopupTopbar/btn_close");

        Stage.Run(() => Player.Character.HasMetAWeek = true);
        Servers.Clock.Advance(TimeSpan.FromDays(7));
        Frames(4);
        var boxes = Player.Character.Letters.SelectMany(static letter => letter.Attachments).Where(static piece => piece.itemId == GuildBox);
        // Adds up the counts and not the pieces, so it doesn't matter how the three boxes are
        // spread over letters.
        Assert.Equal(3, boxes.Sum(static piece => piece.count));
    }

    [Fact]
    public void The_previous_rankings_survive_a_new_login()
    {
        EnterAs();
        Stage.BotGuilds();
        Stage.CountRankings();
        LogInAnew();
        OpenFromMenu("btn_ranking");
        // A last rank of 0 would mean that the earlier count was lost with the old session. The
        // guild list is requested only by its tab, hence the click before the second check.
        Assert.All(Rankings.GetRankingData(eRankingType.CharacterExp)!, row => Assert.NotEqual(0, row.lastRanking));
        Click("CardMenuSide01");
        Assert.All(Rankings.GetRankingData(eRankingType.GuildExp)!, row => Assert.NotEqual(0, row.lastRanking));
    }

    [Fact]
    public void A_ranking_page_shows_no_rank_before_the_reply_arrives()
    {
        EnterAs();
        OpenFromMenu("btn_ranking");
        Click("CardMenuSide01");
        Assert.Equal((true, true), Told());
        // From here on no reply reaches the client by itself, which keeps the window in the state
        // between request and answer. The reply is then handed over by Receive, with the type that
        // belongs to the second tab.
        Pipe.IsDeaf = true;
        Click("CardMenuSide02");
        Assert.Equal((false, false), Told());
        Receive(new SC_RankingInfo { rankingType = eRankingType.CharacterPvp });
        Assert.Equal((true, true), Told());

        static (bool, bool) Told() => (Window.GetVisible("obj_myRank"), Window.GetVisible("obj_noRows"));
    }

    [Fact]
    public void A_rejected_ranking_request_keeps_the_previous_list()
    {
        EnterAs();
        OpenFromMenu("btn_ranking");
        Receive(new SC_RankingInfo { rankingType = eRankingType.CharacterExp, result = eCommonResult.InvalidRankingType });
        // The rejected reply carries no rows. The hero's row from the first request must still be
        // there, while the error is reported.
        Assert.Equal("Hero", Assert.Single(Rankings.GetRankingData(eRankingType.CharacterExp)!).characterName);
        Assert.True(Sees("Result_InvalidRankingType"));
    }
}
