/*
 * Answers CS_WebEventCouponList for one event type, with the progress values and five exchange
 * counters.
 */
namespace VYRShareLib;

/// <summary>How often the player exchanged items in an event.</summary>
[Message(14013, 546)]
public partial class SC_WebEventCouponList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int step;
    [Wire(3)] public int stepCondition;
    [Wire(4)] public int rewardValue;
    [Wire(5)] public eEventType eventType;
    /// <summary>
    /// SC_WebEventCouponReward carries the same counters under wire numbers 7 to 11, not 6 to 10.
    /// </summary>
    [Wire(6)] public int eventCouponCount_1;
    [Wire(7)] public int eventCouponCount_2;
    [Wire(8)] public int eventCouponCount_3;
    [Wire(9)] public int eventCouponCount_4;
    [Wire(10)] public int eventCouponCount_5;
}
