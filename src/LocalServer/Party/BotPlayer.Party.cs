using VYRShareLib;

namespace LocalServer;

public sealed partial class BotPlayer
{
    /// <summary>The seconds that a bot takes to answer.</summary>
    public const double Thinks = 2;

    /// <summary>For how long it has had no way to its party.</summary>
    internal int SecondsAlone { get; set; }

    /// <summary>Invites someone, into a new party if it has none.</summary>
    public void Invite(Player invitee)
    {
        if (Server.Parties.Of(player) is null)
            SendRequest(new CS_PartyCreate());
        SendRequest(new CS_PartyInvite { inviteeName = invitee.Name });
    }

    /// <summary>Takes up its own life again, back at its haunt if that lies in another zone.</summary>
    public void GoHome()
    {
        if (!player.IsInZone)
            return;
        if (player.Zone.Id != card.ZoneId)
            GoTo(Place.AtSpawner(card.ZoneId, card.SpawnerId) with { Scatter = StrollRadius });
        Strolls = true;
        Foe = null;
    }
}
