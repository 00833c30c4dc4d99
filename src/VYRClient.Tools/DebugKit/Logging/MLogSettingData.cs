/*
 * Turns the settings XML into loggers, writers and categories. Parse checks the root element and
 * then maps each MLogger element through LoggerOf, which finds its writers with WriterOf, and each
 * LogCategoryItem element through CategoryOf. Optional values are read with nullable casts, so a
 * missing element gives the default after ??, while a present but malformed one throws. Create
 * goes the other way and wraps the settings that Debug currently uses.
 */
using System.Xml.Linq;
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>Loggers and log categories from Setting.xml. Missing elements keep their defaults.</summary>
public class MLogSettingData
{
    public List<MLogger> loggerList = [];
    public MLogCategoryData logCategory = new();

    /// <summary>
    /// The result shares its lists with Debug and is no copy, so changing them changes the running
    /// configuration.
    /// </summary>
    [PublicAPI] public static MLogSettingData Create() => new() { loggerList = Debug.loggerList, logCategory = Debug.logCategory ?? new() };

    /// <exception cref="FormatException">if a value or element is invalid</exception>
    public static MLogSettingData Parse(string xml)
    {
        var root = XElement.Parse(xml);
        if (root.Name != nameof(MLogSettingData))
            throw new FormatException($"<{root.Name}> is no <{nameof(MLogSettingData)}>");
        // Elements on an empty sequence gives an empty sequence, so a missing loggerList or
        // logCategory gives an empty list and no error.
        return new MLogSettingData
        {
            loggerList = [.. root.Elements("loggerList").Elements("MLogger").Select(LoggerOf)],
            logCategory = { categoryItemList = [.. root.Elements("logCategory").Elements("categoryItemList").Elements("LogCategoryItem").Select(CategoryOf)] },
        };
    }

    /// <summary>
    /// A missing flag counts as true, but a missing categoryStringList gives an empty list, and
    /// such a logger passes on no record.
    /// </summary>
    static MLogger LoggerOf(XElement logger) => new()
    {
        isActive = (bool?)logger.Element("isActive") ?? true,
        name = (string?)logger.Element("name") ?? "",
        isEditorOpen = (bool?)logger.Element("isEditorOpen") ?? true,
        loggerType = MemberOf<MLogger.LoggerType>(logger.Element("loggerType")),
        isInfoEnable = (bool?)logger.Element("isInfoEnable") ?? true,
        isWarnningEnable = (bool?)logger.Element("isWarnningEnable") ?? true,
        isErrorEnable = (bool?)logger.Element("isErrorEnable") ?? true,
        categoryStringList = [.. logger.Elements("categoryStringList").Elements("string").Select(static entry => entry.Value)],
        writerList = [.. logger.Elements().Select(WriterOf).OfType<MLogWriter>()], // WriterOf returns null for elements that are no writers
    };

    /// <summary>
    /// Writers are direct children of the logger element, among its plain settings, and are
    /// recognised by element name. An unknown name ending in "Writer" throws, so a misspelt writer
    /// is not silently dropped; names such as isActive give null.
    /// </summary>
    static MLogWriter? WriterOf(XElement writer) => writer.Name.LocalName switch
    {
        "LogGUIWriter" => new MLogGUIWriter(),
        "MLogPopupWriter" => new MLogPopupWriter(), // the only writer with an M in the settings files
        "LogConsoleWriter" => new MLogConsoleWriter(),
        "LogSocketWriter" => new MLogSocketWriter { ip = (string?)writer.Element("ip"), port = (int?)writer.Element("port") ?? 0 },
        "LogFileWriter" => new MLogFileWriter { logPath = (string?)writer.Element("logPath"), logFileType = MemberOf<MLogFileWriter.LogFileType>(writer.Element("logFileType")) },
        "LogSpreadsheetWriter" => new MLogSpreadsheetWriter { logPath = (string?)writer.Element("logPath"), scriptURL = (string?)writer.Element("scriptURL") },
        "LogWriter" => throw new FormatException("<LogWriter> does not say which kind of writer it is"),
        var name when name.EndsWith("Writer", StringComparison.Ordinal) => throw new FormatException($"There is no kind of writer called <{name}>"),
        _ => null,
    };

    /// <summary>
    /// Unlike a logger's flags, a category's flags are false when missing. Without a color element
    /// the colour is white.
    /// </summary>
    static LogCategoryItem CategoryOf(XElement item) => new()
    {
        name = (string?)item.Element("name") ?? "",
        color = item.Element("color") is { } color ? new Color(Channel(color, "r"), Channel(color, "g"), Channel(color, "b"), Channel(color, "a")) : Color.White,
        index = (int?)item.Element("index") ?? 0,
        isEnable = (bool?)item.Element("isEnable") ?? false,
        isDefault = (bool?)item.Element("isDefault") ?? false,
        isOverlap = (bool?)item.Element("isOverlap") ?? false,
    };

    /// <summary>
    /// A missing channel counts as 0, also for alpha: a color with only r = 1 becomes (1, 0, 0, 0).
    /// </summary>
    static float Channel(XElement color, string name) => (float?)color.Element(name) ?? 0;

    static T MemberOf<T>(XElement? element) where T : struct, Enum
    {
        if (element is null)
            return default;
        // IsDefined accepts only an exact, case-sensitive member name. Enum.Parse alone would also
        // take numbers such as "1".
        return Enum.IsDefined(typeof(T), element.Value) ? Enum.Parse<T>(element.Value) : throw new FormatException($"{element} is no {typeof(T).Name}");
    }
}
