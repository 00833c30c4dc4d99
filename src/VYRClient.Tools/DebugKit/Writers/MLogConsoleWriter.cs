/*
 * Passes records to the engine's log function for their level, with a prefix. A level without a
 * case in the switch writes nothing.
 */
using Engine;

namespace Dowlit;

public class MLogConsoleWriter : MLogWriter
{
    public override void Write(MLogData record) => WriteToEngine(record.level, "[Dowlit] " + record.message);

    internal static void WriteToEngine(MLogLevel level, string text)
    {
        switch (level)
        {
            case MLogLevel.INFO: Log.Info(text); break;
            case MLogLevel.WARNING: Log.Warning(text); break;
            case MLogLevel.ERROR: Log.Error(text); break;
        }
    }
}
