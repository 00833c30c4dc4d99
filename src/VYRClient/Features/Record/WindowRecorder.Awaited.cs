/*
 * Both methods take their argument and leave the window unchanged.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowRecorder
{
    public void SetRecordList(List<PKRecord> recordList) { } // TODO(Guild)
    public void SetRecord(PKRecord record) { } // TODO(Guild)
}
