using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Passes the shared library's log lines on to the engine's log, which players, tests and scripts read.</summary>
public static class SharedLog
{
    /// <summary>Starts to copy the shared library's log lines to the engine's log.</summary>
    public static void Join()
    {
        VYRLog.Written -= PassOn;
        VYRLog.Written += PassOn;
    }

    static void PassOn(VYRLog.Kind kind, string message)
    {
        switch (kind)
        {
            case VYRLog.Kind.Error: Log.Error(message); break;
            case VYRLog.Kind.Warning: Log.Warning(message); break;
            case VYRLog.Kind.Info: Log.Info(message); break;
            // Drops traces, which are only for debugging.
            default: break;
        }
    }
}
