using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Requests to buy a flight that an NPC offers for gold.</summary>
public class SendFlightEventActionTask : DelayedTask
{
    public int _npcId, _flightId;
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => NetworkManager.Instance.SendPacket(new CS_BuyFlightTicket { NPCId = _npcId, flightId = _flightId });
}
