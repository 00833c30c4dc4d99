using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Brings what the shared library reports into the engine's log, where players, tests and scripts find it.</summary>
public static class SharedLog
{
    /// <summary>Calling it again changes nothing.</summary>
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
            // Traces are for whoever looks at the shared library alone.
            default: break;
        }
    }
}
