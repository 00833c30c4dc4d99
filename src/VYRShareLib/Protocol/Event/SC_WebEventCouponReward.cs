namespace VYRShareLib;

/// <summary>The items that an exchange took, and how often the player exchanged items.</summary>
[Message(14015, 548)]
public partial class SC_WebEventCouponReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<ItemmIdCountPair> changeItems = []; // counts are the amounts taken
    [Wire(3)] public int stepCondition;
    [Wire(4)] public int rewardValue;
    [Wire(5)] public eEventType eventType;
    [Wire(6)] public int reqStep;
    [Wire(7)] public int eventCouponCount_1;
    [Wire(8)] public int eventCouponCount_2;
    [Wire(9)] public int eventCouponCount_3;
    [Wire(10)] public int eventCouponCount_4;
    [Wire(11)] public int eventCouponCount_5;
}
