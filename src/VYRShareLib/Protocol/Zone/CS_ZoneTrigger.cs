namespace VYRShareLib;

/// <summary>Requests to fire a trigger of the zone. No client sends it.</summary>
[Message(4012, 519)]
public partial class CS_ZoneTrigger : IPacket
{
    [Wire(1)] public int triggerID;
    [Wire(2)] public List<int> nValue = [];
    [Wire(3)] public List<float> fValue = [];
    [Wire(4)] public List<string> strValue = [];
}
