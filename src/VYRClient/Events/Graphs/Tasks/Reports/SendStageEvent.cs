using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Reports to the server that the stage is cleared, even if <see cref="type"/> is Fail.</summary>
public class SendStageEvent : DelayedTask
{
    public eGraphStageType type;
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => NetworkManager.Instance.SendPacket(new CS_Dungeon_Stage_Clear());
}
