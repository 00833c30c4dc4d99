/*
 * Handles the three bingo requests: showing the board, marking a cell and claiming rewards. Show
 * must run first for a new character, because only it draws the numbers and starts a fresh board
 * after the last claim. Cast marks cells in the character's BingoBoard, whose CompleteSteps turns
 * the marks into bits for finished lines, and Claim passes those bits on as the steps that may be
 * rewarded. Show and Cast answer TimeOutWebEvent while the event is not running.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The bingo event: players mark cells with dice or points, and get rewards for complete lines.</summary>
static class Bingo
{
    const eEventType Event = eEventType.BingoEvent;

    /// <summary>
    /// The first step's row prices a cast: exchangeItemID is the item taken and eventValue the
    /// amount.
    /// </summary>
    static WebEventData Dice => WebEvents.Steps(eEventType.BingoItem)[0];
    static int PointsForChoice => WebEvents.Steps(eEventType.BingoPoint)[0].eventValue;

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventBingoInfo, SC_WebEventBingoInfo>((player, _) => Show(player));
        server.InZone<CS_WebEventBingoCastDice, SC_WebEventBingoCastDice>(Cast);
        server.InZone<CS_WebEventBingoReward, SC_WebEventBingoReward>(Claim);
    }

    static SC_WebEventBingoReward Claim(Player player, CS_WebEventBingoReward request)
    {
        if (request.reqStep < 1)
            return new() { result = eCommonResult.InvalidEventData, reqStep = request.reqStep };
        // Passes complete lines as bits, so a board with only the first column and first row
        // marked gives 1 + 32 = 33. Rewards go out by mail.
        var result = WebEvents.Claim(player, Event, request.reqStep, player.Character.Bingo.CompleteSteps(), pay: rewardGroupId => WebEvents.Mail(player, rewardGroupId));
        return new() { result = result, reqStep = request.reqStep };
    }

    static int DiceLeft(Player player) => (int)Goods.Count(player, Dice.exchangeItemID);

    static SC_WebEventBingoInfo Show(Player player)
    {
        var board = player.Character.Bingo;
        if (!WebEvents.Runs(player, Event))
            return new() { result = eCommonResult.TimeOutWebEvent };
        // Starts a new board once all rewards are claimed. Points are kept.
        if (board.IsFull() && WebEvents.Taken(player, Event) == board.CompleteSteps())
        {
            // Clears numbers, marks and taken steps together, so that no claim on the old board
            // counts against the new one. The null makes the next block draw new numbers and save.
            board.Numbers = null;
            board.Picked = 0;
            player.Character.TakenSteps.Remove(Event);
        }
        if (board.Numbers is null)
        {
            // Shuffles 10 to 99 and joins the first 25 into a string of 50 digits, so no number
            // appears twice on a board.
            int[] twoDigits = [.. Enumerable.Range(10, 90)];
            player.Server.Random.Shuffle(twoDigits);
            board.Numbers = string.Concat(twoDigits.Take(BingoBoard.Cells));
            player.Save();
        }
        return new()
        {
            bingInfo = board.Numbers,
            bingoInfoBitFlag = board.Picked,
            diceCount = DiceLeft(player),
            decordingPoint = board.Points,
            rewardValue = WebEvents.Taken(player, Event),
            rewardCanOpenValue = board.CompleteSteps(),
        };
    }

    static SC_WebEventBingoCastDice Cast(Player player, CS_WebEventBingoCastDice request)
    {
        var board = player.Character.Bingo;
        // Dice give a cell from 0 to 24. A chosen cell comes straight from the request, and
        // CheckChoice tests it before it is used.
        var cell = request.isRandomDice ? player.Server.Random.Next(BingoBoard.Cells) : request.acquireIndex;
        if (!WebEvents.Runs(player, Event))
            return new() { result = eCommonResult.TimeOutWebEvent };
        if (board.IsFull())
            return new() { result = eCommonResult.InvalidEventData };
        // Dice are paid for here, after the checks above, so a refused cast costs nothing. A
        // chosen cell is only checked here and paid for below.
        var result = request.isRandomDice ? Goods.Take(player, Dice.exchangeItemID, Dice.eventValue) : CheckChoice(board, cell);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // Takes points for a chosen cell, or adds a point if the dice hit an already picked cell.
        if (!request.isRandomDice)
            board.Points -= PointsForChoice;
        else if (board.IsPicked(cell))
            board.Points++;
        // Must follow the IsPicked test above, which would otherwise find each cell already
        // marked.
        board.Picked |= 1 << cell;
        player.Save();
        return new()
        {
            isRandomDice = request.isRandomDice,
            acquireIndex = cell,
            diceCount = DiceLeft(player),
            decordingPoint = board.Points,
            rewardCanOpenValue = board.CompleteSteps(),
        };
    }

    static eCommonResult CheckChoice(BingoBoard board, int cell)
    {
        // Tests the range first, because C# uses only the low five bits of an int's shift count:
        // cell 32 would otherwise mean cell 0.
        if (cell is < 0 or >= BingoBoard.Cells || board.IsPicked(cell))
            return eCommonResult.InvalidEventData;
        return board.Points < PointsForChoice ? eCommonResult.NotEnoughWebEventRewardStep : eCommonResult.Success;
    }
}
