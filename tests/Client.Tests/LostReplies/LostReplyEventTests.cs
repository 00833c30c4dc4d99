using VYRShareLib;

namespace ClientTests;

/// <summary>The checks of <see cref="LostReplyTests"/>, for the requests of live events.</summary>
public sealed class LostReplyEventTests : LostReplyGame
{
    const int Ticket = 1621, Die = 1622, BrokenAxe = 2111307;

    static readonly Dictionary<string, Func<LostReplyEventTests, IPacket>> Requests = new()
    {
        ["nothing"] = static _ => new CS_Ping(),
        ["take the seven days' gift"] = static _ => new CS_WebEventAttenance7daysReward { reqStep = 1 },
        ["take a newcomer's gift"] = static _ => new CS_WebEventAttenanceReward { reqEventType = eEventType.AttendanceAccumulateNewbieEvent, reqStep = 1 },
        ["take a level's gift"] = static _ => new CS_WebEventLevelReward { reqStep = 2 },
        ["exchange tickets"] = static game => After(game.Stage.Give(Ticket, 100), new CS_WebEventCouponReward { eventType = eEventType.CouponExchange, reqStep = 1 }),
        ["throw a die"] = static game => After(game.Stage.Give(Die, 3), new CS_WebEventBingoCastDice { isRandomDice = true }),
        ["choose a bingo number"] = static game => After(() => game.Stage.PickBingo(24, 2), new CS_WebEventBingoCastDice { acquireIndex = 24 }),
        ["take a bingo's gift"] = static game => After(() => game.Stage.PickBingo(24, 2), new CS_WebEventBingoReward { reqStep = 1 }),
        ["take the evening's gift"] = static game => After(() => game.Stage.PassHours(7), new CS_OnTimeEventReward()),
        ["have a broken item restored"] = static game =>
        {
            game.Stage.Break(BrokenAxe);
            return new CS_WebEventItemRestoreReward { mId = game.Player.Character.BrokenItems[0].mId };
        },
    };

    protected override bool HasLiveEvents => true;

    public static TheoryData<string, bool> Chosen() => Choose(Requests.Keys, ("have a broken item restored", true));

    [Theory, MemberData(nameof(Chosen))]
    public void Each_event_request_leaves_the_client_with_the_same_data_as_a_new_login(string request, bool isAnswerLost)
    {
        EnterRich();
        Check(isAnswerLost, Requests[request](this));
    }
}
