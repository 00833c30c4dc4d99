/*
 * Filters records by level and category and hands the remaining ones to each writer in list order.
 * Init prepares the category names and the writers, and WriteLog then handles one record at a
 * time. Both reach the writers through EachWriter, which keeps the failure of one from stopping
 * the others.
 */
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>Passes log records of the enabled levels and categories to its writers.</summary>
public class MLogger
{
    public enum LoggerType { DEFAULT, EDIT_ONLY }

    public bool isActive = true, isEditorOpen = true;
    public string name = "";
    public LoggerType loggerType;
    public bool isInfoEnable = true, isWarnningEnable = true, isErrorEnable = true;
    public List<string> categoryStringList = [];
    public List<MLogWriter> writerList = [];

    /// <summary>
    /// Writers whose failure has been logged. Each is reported once, or a broken writer would add
    /// an error for every record.
    /// </summary>
    readonly HashSet<MLogWriter> _reported = [];
    /// <summary>
    /// Parsed from categoryStringList at the first record and then kept. Later edits of that list
    /// have no effect until this is null again, as after SetDefault.
    /// </summary>
    List<LogCategory>? _categoryList;

    public bool isChanged { get; set; }

    [PublicAPI]
    public void SetDefault()
    {
        loggerType = LoggerType.DEFAULT;
        name = "Default Logger";
        isInfoEnable = true;
        isWarnningEnable = true;
        isErrorEnable = true;
        categoryStringList = [.. Enum.GetNames<LogCategory>()];
        _categoryList = null;
        writerList = [new MLogGUIWriter()];
    }

    public void Init()
    {
        // Drops names that are no LogCategory member, such as those of other categories in the
        // settings.
        categoryStringList.RemoveAll(static entry => !IsCategory(entry));
        EachWriter(static writer => writer.Init());
    }

    public void WriteLog(MLogData record)
    {
        var isLevelOn = record.level switch { MLogLevel.INFO => isInfoEnable, MLogLevel.WARNING => isWarnningEnable, MLogLevel.ERROR => isErrorEnable, _ => false };
        _categoryList ??= [.. categoryStringList.Where(IsCategory).Select(Enum.Parse<LogCategory>)];
        // A record must pass the level and the category test, and an EDIT_ONLY logger writes
        // nothing.
        if (loggerType != LoggerType.EDIT_ONLY && isLevelOn && _categoryList.Contains(record.category))
            EachWriter(writer => writer.Write(record));
    }

    static bool IsCategory(string entry) => Enum.IsDefined(typeof(LogCategory), entry);

    void EachWriter(Action<MLogWriter> act)
    {
        foreach (var writer in writerList)
        {
            try
            {
                act(writer);
            }
            catch (Exception error)
            {
                if (_reported.Add(writer))
                    Log.Error($"{writer.GetType().Name} of \"{name}\" fails: {error.Message}");
            }
        }
    }
}
