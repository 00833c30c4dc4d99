using System.Diagnostics;
using Dowlit;
using Engine;

namespace VYRClient;

/// <summary>The debug toolkit's API: log, watches and commands. Writes no records until <see cref="Reset"/> has loaded the settings.</summary>
public static partial class Debug
{
    public enum State { NONE = 0, FIRST = 1, READY = 100, LOAD_ERROR = 200 }

    public const string conditional = "ENGINE_LOG";
    public const string settingDataPath = "content/resources", settingDataFileName = "Setting.xml", settingDataAssetName = "Setting";

    public static State state { get; private set; }
    public static MLogCategoryData? logCategory { get; private set; }
    public static List<MLogger> loggerList { get; private set; } = [];
    public static List<MLogger> activeLoggerList { get; } = [];
    public static List<MWatchItem> watchItemList { get; } = [];
    public static List<MCommandItem> commandItemList { get; } = [];

    /// <summary>Whether the toolkit is on. The options --dev and --tool turn it on.</summary>
    public static bool isDebugBuild => state != State.NONE;

    /// <summary>Whether the log viewer, this engine's console, is open.</summary>
    public static bool developerConsoleVisible
    {
        get => Scenes.Find<MViewer>() is { isOpen: true };
        set => DowlitMain.instance.viewer.isOpen = value;
    }

    [PublicAPI] public static void ClearDeveloperConsole() => DowlitMain.instance.viewer.gui.ClearLog();

    /// <summary>Stops the game's clock.</summary>
    public static void Break() => Clock.Scale = 0;
    [PublicAPI] public static void DebugBreak() => Debugger.Break();

    public static void WatchInstance(object? instance, string? alias = null) => watchItemList.Add(MWatchItem.CreateInstance(instance, alias));

    /// <summary>Shows a member's current value in the watch list. Ignores further members of the same object.</summary>
    public static void WatchContinue(string fieldName, object? instance, string? alias = null)
    {
        if (!watchItemList.Exists(item => item.watchType == MWatchItem.WatchType.CONTINUE && ReferenceEquals(item.instance, instance)))
            watchItemList.Add(MWatchItem.CreateVariable(fieldName, instance, alias));
    }

    public static void WatchOnce(string watchName, object? watchValue)
    {
        var text = watchValue?.ToString() ?? "null";
        if (watchItemList.Find(item => item.watchType == MWatchItem.WatchType.ONCE && item.variableName == watchName) is { } known)
            known.updateValue(text);
        else
            watchItemList.Add(MWatchItem.CreateVariable(watchName, text));
    }

    public static void RegistInstance(object? instance, string? alias = null) { }

    /// <param name="instance">the object on which the method is called; for a static method, its type</param>
    public static void AddCommand(string methodName, object instance) => commandItemList.Add(new MCommandItem(methodName, instance));

    public static void Reset() => loadSetting();

    /// <summary>Closes all loggers, and opens those of the settings, if readable. Subscribes to the engine's log.</summary>
    public static void loadSetting()
    {
        CloseLoggers();
        MLogCallbackManager.Listen(true);
        if (ReadSetting("LogSettingData") is not { } setting)
            return;
        loggerList = setting.loggerList;
        logCategory = setting.logCategory;
        state = State.READY;
        activeLoggerList.AddRange(loggerList.Where(static logger => logger.isActive));
        activeLoggerList.ForEach(static logger => logger.Init());
    }

    [PublicAPI] public static void LoadCategoryData() => logCategory = ReadSetting(nameof(LoadCategoryData))?.logCategory ?? logCategory;

    [PublicAPI]
    public static void SetDefault()
    {
        loggerList = [new MLogger()];
        loggerList[0].SetDefault();
        logCategory = new MLogCategoryData
        {
            categoryItemList =
            [
                new LogCategoryItem { name = nameof(LogCategory.Default), isDefault = true },
                new LogCategoryItem { name = nameof(LogCategory.Debug), color = DowlitSkinManager.warnColor },
                new LogCategoryItem { name = nameof(LogCategory.InGame), color = DowlitSkinManager.SelectedGreenColor },
            ],
        };
    }

    /// <summary>Turns the toolkit off, closes its log files, and removes all watches and commands.</summary>
    public static void Shutdown()
    {
        CloseLoggers();
        MLogCallbackManager.Listen(false);
        watchItemList.Clear();
        commandItemList.Clear();
        loggerList = [];
        logCategory = null;
        state = State.NONE;
    }

    static void CloseLoggers()
    {
        foreach (var writer in activeLoggerList.SelectMany(static logger => logger.writerList).OfType<IDisposable>())
            writer.Dispose();
        activeLoggerList.Clear();
    }

    /// <summary>Returns null if there are no readable settings, and sets <see cref="state"/> to the reason.</summary>
    static MLogSettingData? ReadSetting(string nameInLog)
    {
        if (Engine.Assets.Load<TextAsset>(settingDataAssetName) is not { } resource)
        {
            state = State.FIRST; // there is no settings file yet
            return null;
        }
        try
        {
            return MLogSettingData.Parse(resource.Text);
        }
        catch (Exception error) when (error is FormatException or OverflowException or System.Xml.XmlException)
        {
            state = State.LOAD_ERROR;
            Engine.Log.Error($"{nameInLog} load error : {error.Message}");
            return null;
        }
    }
}
