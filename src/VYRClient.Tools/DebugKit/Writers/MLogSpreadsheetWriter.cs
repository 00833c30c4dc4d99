/*
 * Queues records as JSON and posts them from a routine that the first Write starts. The routine
 * first asks the web script for a spreadsheet, stores its id in the static spreadsheetID, and then
 * creates one MSpreadsheetWriteItem per record, which does its own posting and retrying. Init has
 * to run before the first Write, because the opening request carries the resolved path. Dispose
 * stops the routine, but not the items already started.
 */
using System.Collections;
using System.Globalization;
using Engine;
using M;

namespace Dowlit;

/// <summary>Posts records to a spreadsheet through a web script. Does nothing without <see cref="scriptURL"/>.</summary>
public class MLogSpreadsheetWriter : MLogWriter, IDisposable
{
    public const int MaxSendingItemNum = 50, MaxRetryNum = 5;
    public const float TimeoutDelay = 10;

    const float PollSeconds = 0.1f;
    /// <summary>
    /// Bounds the memory used while records come in faster than they are sent.
    /// </summary>
    const int MostWaiting = 10000;

    static readonly string _startTime = DateTime.Now.ToString("o", CultureInfo.InvariantCulture);

    public static string spreadsheetID = "";

    public string? logPath, scriptURL;

    readonly Queue<string> _reservationLogDataStringList = [];
    MRoutine? _coroutine;
    string _logPath = "";
    int _currentRetry, _index;

    public LogWriterState state { get; private set; }

    public override void Init() => _logPath = Resolve(logPath, _startTime);
    public override void SetDefault()
    {
        logPath = "$PROJECT_NAME/$TIME";
        scriptURL = "";
    }
    public void Dispose() => _coroutine?.Stop();

    public override void Write(MLogData record)
    {
        if (string.IsNullOrEmpty(scriptURL))
            return;
        // The routine keeps the URL it was started with, so a later change of scriptURL does not
        // redirect it.
        _coroutine ??= MRoutiner.StartRoutine(Run(scriptURL));
        // Drops the record before it takes an index, so the numbers of the queued records have no
        // gap.
        if (_reservationLogDataStringList.Count >= MostWaiting)
            return;
        _index++;
        _reservationLogDataStringList.Enqueue(record.ToJSONString(_index));
    }

    /// <summary>
    /// A request that is not done counts as timed out, so call this only after waiting for it.
    /// </summary>
    internal static bool HasTimedOut(WebRequest request) => !request.IsDone || request.Error?.Contains("timed out") == true;

    IEnumerator Run(string url)
    {
        state = LogWriterState.INITIALIZING;
        yield return initSpreadsheet(url);
        if (state != LogWriterState.READY)
            yield break;
        // The constructor sends the system information to the spreadsheet.
        _ = new MSpreadsheetWriteItem(url, MLogSystemInfoData.ToJSON(), MSpreadsheetWriteItem.ItemType.ADDITION);
        while (true)
        {
            // Starts at most one item per pass and keeps fewer than 50 in progress. The count is
            // static, so the items of other writers count too.
            if (MSpreadsheetWriteItem.writingItemNum < MaxSendingItemNum && _reservationLogDataStringList.TryDequeue(out var text))
                _ = new MSpreadsheetWriteItem(url, text, MSpreadsheetWriteItem.ItemType.LOG);
            yield return null;
        }
    }

    IEnumerator initSpreadsheet(string url)
    {
        // If no attempt succeeds, the state is not READY, and the caller sends nothing.
        while (_currentRetry < MaxRetryNum)
        {
            if (_currentRetry > 0)
                Log.Info($"[MLogSpreadsheetWriter] initSpreadsheet() retry : {_currentRetry}");
            // Counts the attempt before the request, so that each way of repeating the loop uses
            // one up. Five timeouts of 10 seconds end it after about 50 seconds.
            _currentRetry++;
            // Escapes the path because it can contain slashes, colons and a plus sign, which have
            // a meaning of their own in a query.
            using var request = WebRequest.Get($"{url}?path={Uri.EscapeDataString(_logPath)}");
            var endTime = Clock.RealTime + TimeoutDelay;
            while (!request.IsDone && Clock.RealTime < endTime)
                yield return new MRoutineRealtime(PollSeconds);
            if (HasTimedOut(request))
                continue;
            var status = request.Error is null ? ReadReply(request.Text) : null;
            // A readable reply with another status sets ERROR, but the loop tries again and a
            // later 200 still leads to READY.
            state = status == 200 ? LogWriterState.READY : LogWriterState.ERROR;
            // Does not retry if status is null: the address is probably wrong.
            if (status is 200 or null)
                yield break;
        }
    }

    /// <summary>Returns the reply's status, or null if the reply is unreadable.</summary>
    static int? ReadReply(string body)
    {
        try
        {
            var reply = System.Text.Json.Nodes.JsonNode.Parse(body);
            // Going through text accepts both 200 and "200". A missing or non-numeric status
            // becomes 0, which leads to a retry, unlike null.
            var status = int.TryParse($"{reply?["status"]}", out var number) ? number : 0;
            if (status == 200)
                spreadsheetID = $"{reply!["id"]}";
            return status;
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
