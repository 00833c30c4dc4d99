/*
 * Answers a mail list request with a default-constructed reply, whatever the client or request.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A character's mail.</summary>
static class MailBox
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_MailList, SC_MailList>((_, _) => new()); // TODO(Mail)
    }
}
