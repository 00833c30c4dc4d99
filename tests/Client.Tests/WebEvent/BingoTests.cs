/*
 * Tests the bingo board of 25 numbers, from throwing dice to claiming rewards. The tests press
 * buttons in the client's popup and compare the cells it shows with Player.Character.Bingo on the
 * server. Dice and board states are set up through Stage before the popup opens.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class BingoTests : EventGame
{
    static List<CardBingoNumber> Cells => UIManager.Find<PopupBingo>()!.Object.AllInChildren<CardBingoNumber>();
    /// <summary>
    /// Bit i is set if cell i is picked, in the same form as the server's Picked: cells 0 and 2
    /// give 0b101.
    /// </summary>
    static int Picked => Cells.Index().Sum(cell => cell.Item.IsPicked() ? 1 << cell.Index : 0);

    [Fact]
    public void A_bingo_number_is_not_lost_if_the_roulette_is_skipped()
    {
        EnterQuietly();
        Stage.Give(Die, 3);
        Click("btn_bingo");
        Assert.Equal(25, Cells.Select(cell => cell.number).Distinct().Count());
        Click("throwDiceBtn");
        // The result stays hidden while the roulette runs.
        Assert.Equal(0, Picked);
        Pass(3.5f);
        Click("PopUpMessageBox/btn_ok");
        // Enter does not throw the dice after the message box is closed.
        Pass(2);
        Press(Key.Enter);
        Assert.Single(Sent<CS_WebEventBingoCastDice>());
        var dice = CenterOf(ScreenQuery.Objects("throwDiceBtn")[0]);
        // A double click throws the dice only once.
        Press(dice);
        Press(dice);
        Click("throwDiceBtn");
        Click("PopUpMessageBox/btn_ok");
        // Back must reveal the pending result instead of closing the popup.
        UI.OnBtnBack();
        Assert.True(UIManager.IsShown<PopupBingo>());
        Assert.Equal(Player.Character.Bingo.Picked, Picked);
        // Each of the three dice gives either a new number or a point.
        Assert.Equal(3, int.PopCount(Picked) + Player.Character.Bingo.Points);
        Click("PopUpMessageBox/btn_ok");
        Click("throwDiceBtn");
        AssertToast("UIEventBingoCountError");
        AssertBothSidesAgree();
    }

    [Fact]
    public void Bingo_points_can_choose_a_number_and_each_reward_is_mailed_once()
    {
        EnterQuietly();
        Stage.PickBingo(24, 1);
        // Choosing a number costs 2 points. Index 24 is the last cell, so 25 below is out of
        // range.
        AssertRefused(new CS_WebEventBingoCastDice { acquireIndex = 24 }, eCommonResult.NotEnoughWebEventRewardStep);
        AssertRefused(new CS_WebEventBingoCastDice { acquireIndex = 25 }, eCommonResult.InvalidEventData);
        AssertRefused(new CS_WebEventBingoReward { reqStep = 5 }, eCommonResult.NotEnoughWebEventRewardStep);
        Stage.PickBingo(24, 2);
        Click("btn_bingo");
        // The ten lines are five rows and five columns. The open corner cell 24 breaks one of
        // each.
        Assert.True(Sees("8/10"));
        Click("throwDecisionDiceBtn");
        Click("CardBingoNumber24/selectMode");
        Click("PopUpMessageBox/btn_ok2");
        Click("PopUpMessageBox/btn_ok");
        Click("CardBingoReward04/completeSelect");
        Click("receiveAllBingoRewardBtn");
        Assert.Equal((4, 0, true), (Gifts, Player.Character.Bingo.Points, Sees("10/10")));
        Pass(6);
        Click("throwDiceBtn");
        AssertToast("UIEventComplete");
        LogInAfter(0);
        AssertRefused(new CS_WebEventBingoReward { reqStep = 11 }, eCommonResult.AlreadyAquireRewardStep);

        // The unclaimed daily reward opens this popup at each login, and it would cover the board.
        Click("PopupEventDaily/btn_close");
        Click("btn_bingo");
        foreach (var line in Enumerable.Range(0, 10).Where(line => line != 4))
            Click($"CardBingoReward{line:D2}/completeSelect");
        Click("closeBtn");
        Click("btn_bingo");
        // Claiming the last reward starts an empty board.
        Assert.Equal((0, true), (Picked, Sees("0/10")));
        AssertBothSidesAgree();
    }
}
