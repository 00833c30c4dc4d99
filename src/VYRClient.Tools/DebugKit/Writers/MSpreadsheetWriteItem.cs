using System.Collections;
using Engine;
using M;
using VYRClient;

namespace Dowlit;

/// <summary>One post to the spreadsheet script. It sets out when it is made.</summary>
public class MSpreadsheetWriteItem
{
    public enum ItemType { LOG, ADDITION }

    public const int MaxRetryNum = MLogSpreadsheetWriter.MaxRetryNum;
    public const float TimeoutDelay = MLogSpreadsheetWriter.TimeoutDelay;

    readonly string _url, _logData;
    readonly ItemType _type;

    public MSpreadsheetWriteItem(string url, string logData, ItemType type)
    {
        _url = url;
        _logData = logData;
        _type = type;
        writingItemNum++;
        MRoutiner.StartRoutine(sendLog(), static _ => writingItemNum--);
    }

    /// <summary>How many posts are under way.</summary>
    public static int writingItemNum { get; private set; }

    IEnumerator sendLog()
    {
        var id = MLogSpreadsheetWriter.spreadsheetID;
        for (var retry = 0; retry < MaxRetryNum; retry++)
        {
            // Past the toolkit's own ears: as a record, this line would be posted in its turn, and fail in its turn.
            if (retry > 0)
                Debug.WriteUnheard($"[SpreadsheetWriteItem] sendLog() retry : {retry}\n _logData : {_logData}");
            using var request = WebRequest.Post(_url, new("id", id), new("logData", _logData), new KeyValuePair<string, string>("type", _type.ToString()));
            var endTime = Clock.RealTime + TimeoutDelay;
            while (!request.IsDone && Clock.RealTime < endTime)
                yield return null;
            // An error that names the sheet comes from the script and may pass, as a timeout may.
            var isSheetError = id.Length > 0 && request.Error?.Contains(id) == true;
            if (!isSheetError && !MLogSpreadsheetWriter.HasTimedOut(request))
                yield break;
        }
    }
}
