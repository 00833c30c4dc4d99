/*
 * Passes records to the viewer that Init fetches; without a viewer, it drops them.
 */
namespace Dowlit;

public class MLogGUIWriter : MLogWriter
{
    MViewer? _logViewer;

    public override void Init() => _logViewer = DowlitMain.instance.viewer;

    public override void Write(MLogData record)
    {
        if (_logViewer != null)
            _logViewer.addLogData(record);
    }
}
