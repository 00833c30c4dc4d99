/*
 * Answers the client's requests on its way from the lobby to a zone. The first two replies carry
 * the session key, while selecting or entering a zone ends in a failure result.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The way from the lobby into a zone. There are none yet, so every player is led back to the lobby.</summary>
static class ZoneEntry
{
    public static void Register(GameServer server)
    {
        // Only the character may be null here; the session must exist, or the handler throws.
        server.On<CS_ZoneInfoRequest, SC_ZoneInfoRequest>((player, _) => player.Session!.Character is null
            ? new SC_ZoneInfoRequest { result = eCommonResult.SelectedCharacterNotFound }
            : new SC_ZoneInfoRequest { sessionKey = player.Session.Key });
        server.On<CS_ChannelChange, SC_ChannelChange>((player, _) => new SC_ChannelChange { sessionKey = player.Session!.Key });
        server.On<CS_ZoneEnter, SC_ZoneEnter>(Enter);
        server.On<CS_LobbySelectZone, SC_LobbySelectZone>((_, _) => new SC_LobbySelectZone { result = eCommonResult.InvalidZone });
    }

    static SC_ZoneEnter Enter(Player player, CS_ZoneEnter request)
    {
        // A missing character gets its own result, so the log line below has a name to show.
        if (player.Session!.Character is not { } character) return new SC_ZoneEnter { result = eCommonResult.FailEnterZoneNotFoundSession };
        player.Servers.Log.Info($"{character.Info.name} cannot enter a zone, as there is none: back to the lobby");
        return new SC_ZoneEnter { result = eCommonResult.InvalidZone };
    }
}
