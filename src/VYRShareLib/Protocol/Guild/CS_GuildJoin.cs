namespace VYRShareLib;

/// <summary>Requests to join a guild, to accept or refuse its invitation, or to withdraw an application.</summary>
[Message(3902, 241, Locks = true)]
public partial class CS_GuildJoin : ActorPacket<CS_GuildJoin>
{
    [Wire(1)] public string? guildName;
    [Wire(2)] public bool cancelJoin; // withdraws the application or refuses the invitation
    [Wire(3)] public bool isInvited; // answers an invitation
}
