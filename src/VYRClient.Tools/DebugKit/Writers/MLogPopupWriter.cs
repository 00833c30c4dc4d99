/*
 * Filters records by level and passes errors to MLogPopup, but only once Init has run.
 */
namespace Dowlit;

/// <summary>Opens a popup for each error.</summary>
public class MLogPopupWriter : MLogWriter
{
    bool _isEnable;

    public override void Init() => _isEnable = true;

    public override void Write(MLogData record)
    {
        if (_isEnable && record.level == MLogLevel.ERROR)
            MLogPopup.Show(record);
    }
}
