/*
 * Requests to join the party with this id; SC_PartyJoinRequest brings the outcome.
 */
namespace VYRShareLib;

[Message(8104, 406)]
public partial class CS_PartyJoinRequest : ActorPacket<CS_PartyJoinRequest>
{
    [Wire(1)] public long partyId;
}
