/*
 * Answers channel requests from the session that GameLogin attached to the player, without
 * changing it.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lists the only channel, and sends clients the session key for it.</summary>
static class Channels
{
    public static void Register(GameServer server)
    {
        // GameLogin.Login clears the selected character, so the client gets an error instead of
        // the key until one is chosen.
        server.On<CS_ZoneInfoRequest, SC_ZoneInfoRequest>((player, _) => player.Session!.Character is null
            ? new SC_ZoneInfoRequest { result = eCommonResult.SelectedCharacterNotFound }
            : new SC_ZoneInfoRequest { sessionKey = player.Session.Key });
        server.On<CS_ChannelList, SC_ChannelList>((_, _) =>
            new SC_ChannelList { myChannelNo = SessionKeys.ChannelId, channelList = [new ChannelInfo { channelNo = SessionKeys.ChannelId }] });
        // Returns the existing key, which still works because GameLogin.Logout keeps the session
        // on a ChannelChange.
        server.On<CS_ChannelChange, SC_ChannelChange>((player, _) => new SC_ChannelChange { sessionKey = player.Session!.Key });
    }
}
