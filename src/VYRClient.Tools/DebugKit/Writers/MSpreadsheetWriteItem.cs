using System.Collections;
using Engine;
using M;
using VYRClient;

namespace Dowlit;

/// <summary>The constructor posts one JSON text to the log spreadsheet's web script.</summary>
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

    /// <summary>The number of requests in progress.</summary>
    public static int writingItemNum { get; private set; }

    IEnumerator sendLog()
    {
        var id = MLogSpreadsheetWriter.spreadsheetID;
        for (var retry = 0; retry < MaxRetryNum; retry++)
        {
            if (retry > 0)
                // Recorded log lines would be sent to the spreadsheet too.
                Debug.WriteWithoutRecord($"[SpreadsheetWriteItem] sendLog() retry : {retry}\n _logData : {_logData}");
            using var request = WebRequest.Post(_url, new("id", id), new("logData", _logData), new KeyValuePair<string, string>("type", _type.ToString()));
            var endTime = Clock.RealTime + TimeoutDelay;
            while (!request.IsDone && Clock.RealTime < endTime)
                yield return null;
            // Retries only after a timeout, or if the error's text contains the spreadsheet's id.
            var isSheetError = id.Length > 0 && request.Error?.Contains(id) == true;
            if (!isSheetError && !MLogSpreadsheetWriter.HasTimedOut(request))
                yield break;
        }
    }
}
