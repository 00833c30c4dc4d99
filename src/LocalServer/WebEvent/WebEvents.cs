/*
 * Registers in-zone handlers for the event info, attendance, kill count and on-time event
 * requests. Each answers with a newly created default reply, and uses neither the player nor the
 * request.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Attendance, hunts and gifts by the calendar.</summary>
static class WebEvents
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventInfo, SC_WebEventInfo>((_, _) => new()); // TODO(WebEvent)
        server.InZone<CS_WebEventAttenanceList, SC_WebEventAttenanceList>((_, _) => new()); // TODO(WebEvent)
        server.InZone<CS_WebEventKillCountList, SC_WebEventKillCountList>((_, _) => new()); // TODO(WebEvent)
        server.InZone<CS_OnTimeEventInfo, SC_OnTimeEventInfo>((_, _) => new()); // TODO(WebEvent)
    }
}
