/*
 * Receives the server's three bingo replies: the board, a dice throw and a claimed reward. Each
 * handler stores the new values in GameManager.BingoInfo first and only then calls PopupBingo,
 * because the popup reads its reward flags from there. The board reply opens the popup; the other
 * two update it if it is open, and otherwise only the stored values change.
 */
using System.Globalization;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static GameManager.BingoInfo Bingo => GameManager.Instance.bingoInfo;

    [Packet(14025, typeof(SC_WebEventBingoInfo))]
    public void Process_SC_WebEventBingoInfo(IPacket packet)
    {
        var recv = (SC_WebEventBingoInfo)packet;
        // Set before the success test, so a failed reply also turns bingo time off.
        Bingo.isBingoTime = recv.result == eCommonResult.Success;
        if (!Succeeded(recv))
            return;
        Bingo.rewardConditionCompleteBitFlags = recv.rewardCanOpenValue;
        Bingo.rewardGainBitFlags = recv.rewardValue;
        Bingo.decisionPoint = recv.decordingPoint;
        var numbers = new List<int>();
        // Each number has two digits.
        foreach (var digits in (recv.bingInfo ?? "").Chunk(2))
        {
            // Text such as "070312" gives 7, 3 and 12. A pair that is no number stops the popup
            // from opening, though the values above are already stored.
            if (!int.TryParse(digits, CultureInfo.InvariantCulture, out var number))
                return;
            numbers.Add(number);
        }
        if (numbers.Count < PopupBingo.BingoMaxNumber)
            return;
        // Bit n stands for cell n, so a flag of 5 picks cells 0 and 2. The cells are turned into
        // their numbers, since the popup matches picks by value.
        var picked = numbers.Take(PopupBingo.BingoMaxNumber).Where((_, cell) => (recv.bingoInfoBitFlag & (1 << cell)) != 0);
        PopupBingo.Open(numbers, [.. picked], recv.decordingPoint);
    }

    [Packet(14027, typeof(SC_WebEventBingoCastDice))]
    public void Process_SC_WebEventBingoCastDice(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WebEventBingoCastDice recv))
            return;
        // Stores the points that pay for decision dice, with which the player selects the number.
        Bingo.decisionPoint = recv.decordingPoint;
        // Must precede the popup calls: SelectNumber redraws the reward cards from these flags,
        // for a random die only once the roulette ends.
        Bingo.rewardConditionCompleteBitFlags = recv.rewardCanOpenValue;
        if (UIManager.Find<PopupBingo>() is not { } popup)
            return;
        if (recv.isRandomDice)
            popup.OnThrowDice(recv.acquireIndex, recv.diceCount, recv.decordingPoint);
        else
            popup.OnThrowDecisionDice(recv.acquireIndex, recv.decordingPoint);
    }

    [Packet(14029, typeof(SC_WebEventBingoReward))]
    public void Process_SC_WebEventBingoReward(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WebEventBingoReward recv))
            return;
        // Step 3 sets bit 2, which is 4, and keeps the bits of earlier claims.
        Bingo.rewardGainBitFlags |= 1 << (recv.reqStep - 1);
        if (UIManager.Find<PopupBingo>() is not { } popup)
            return;
        if (recv.reqStep == PopupBingo.TotalBingoRewardWebEventIndex)
            popup.OnTotalBingoReward();
        else
            popup.OnReward(recv.reqStep - 1);
    }
}
