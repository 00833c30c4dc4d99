namespace VYRShareLib;

/// <summary>The outcome of an action on an object.</summary>
[Message(3057, 115)]
public partial class SC_ObjectAction : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eObjectType objectType;
    [Wire(3)] public int objectId;
    [Wire(4)] public eObjectActionType actionType;
    [Wire(5)] public int questId;
    [Wire(6)] public eStateFlag stateFlag;
}
