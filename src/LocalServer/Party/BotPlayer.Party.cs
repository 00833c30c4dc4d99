using VYRShareLib;

namespace LocalServer;

public sealed partial class BotPlayer
{
    /// <summary>Seconds that a bot waits before it replies.</summary>
    public const double ReplySeconds = 2;

    /// <summary>Seconds for which the bot could not walk to its party.</summary>
    internal int SecondsAlone { get; set; }

    /// <summary>Invites a player into the bot's party, which it creates first if it has none.</summary>
    public void Invite(Player invitee)
    {
        if (Server.Parties.Of(player) is null)
            SendRequest(new CS_PartyCreate());
        SendRequest(new CS_PartyInvite { inviteeName = invitee.Name });
    }

    /// <summary>Lets the bot stroll again. If it is in another zone than its home, it returns there.</summary>
    public void GoHome()
    {
        if (!player.IsInZone)
            return;
        if (player.Zone.Id != profile.ZoneId)
            GoTo(Place.AtSpawner(profile.ZoneId, profile.SpawnerId) with { Scatter = StrollRadius });
        Strolls = true;
        Foe = null;
    }
}
