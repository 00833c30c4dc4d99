using VYRShareLib;

namespace LocalServer;

public sealed partial class BotPlayer
{
    /// <summary>Seconds that a bot waits before it replies to another player, for example to a party invitation.</summary>
    public const double ReplySeconds = 2;

    /// <summary>Seconds for which the bot could not reach the player whom it follows.</summary>
    internal int SecondsAlone { get; set; }

    /// <summary>Invites a player into the bot's party, which it creates first if it has none.</summary>
    public void Invite(Player invitee)
    {
        if (Server.Parties.Of(player) is null)
            SendRequest(new CS_PartyCreate());
        SendRequest(new CS_PartyInvite { inviteeName = invitee.Name });
    }

    /// <summary>Sends the bot back to its home zone, where it strolls again.</summary>
    public void GoHome()
    {
        if (!player.IsInZone)
            return;
        if (player.Zone.Id != profile.ZoneId)
            GoTo(Place.AtSpawner(profile.ZoneId, profile.SpawnerId) with { Scatter = StrollRadius });
        // Lets the bot stroll again, because joining a party and GoTo both set Strolls to false.
        Strolls = true;
        Foe = null;
    }
}
