using Engine;
using M;
using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The log tab. A pressed switch in its filter bar means that the option is off.</summary>
public class MLogGUI
{
    public enum LogViewType { LOG_LIST, LOG_DETAIL }

    public class LogDic : SerializableDictionary<string, MLogDataScrollViewItemData>;

    const string All = "ALL";
    const float ShortFrameWidth = 450;

    public MLogData? selectedLogData;

    const string HideLogSetting = "MLog isShowLog", HideWarningSetting = "MLog isShowWarning", HideErrorSetting = "MLog isShowError";

    readonly float _buttonHeight;
    readonly string[] _categoryStrList = MUtils.AddToArrayFirst(Enum.GetNames<LogCategory>(), All);
    readonly LogDic _itemDic = new();
    readonly MGUIPopupList _categoryPopup = new();
    readonly MLogDataScrollView _logDataScrollView = new();
    readonly MLogDetailView _detailView = new();
    LogViewType _type;
    float _frameWidth;
    bool _isIgnoreCase, _isTimeViewDisable = true, _isNewLogViewDisable, _isHideLog, _isHideWarning, _isHideError, _isNewLogAdded, _isDirty;
    string _filterStr = "";

    public MLogGUI(bool isEditorMode = false)
    {
        _buttonHeight = GetButtonHeight(isEditorMode);
        _categoryPopup.list = _categoryStrList;
        foreach (var name in _categoryStrList)
            _itemDic[name] = new MLogDataScrollViewItemData();
        _isHideLog = IsSet(HideLogSetting);
        _isHideWarning = IsSet(HideWarningSetting);
        _isHideError = IsSet(HideErrorSetting);

        static bool IsSet(string key) => StoredSettings.GetInt(key) != 0;
    }

    bool _isShortFrameWidth => _frameWidth is > 1 and < ShortFrameWidth;

    public void addLogData(MLogData record)
    {
        var row = new MLogDataScrollViewItem(record) { OnSelectItem = SelectItem };
        foreach (var (name, rows) in _itemDic)
        {
            if (record.isEngineError || name == All || name == record.category.ToString())
                rows.itemList.Add(row);
        }
        _isNewLogAdded = true;
        _isDirty = true;
    }

    /// <summary>Removes all records except engine errors that name a line of a file.</summary>
    [PublicAPI] public void Clear() => Remove(static row => !row.data.isEngineError);
    [PublicAPI] public void RemoveEngineComplierLog() => Remove(static row => row.data.isEngineError || row.data.isEngineWarn);

    public void SelectItem(MLogData record)
    {
        if (!_logDataScrollView.isDrag)
        {
            selectedLogData = record;
            _type = LogViewType.LOG_DETAIL;
        }
    }

    [PublicAPI] public void logDataFilterForce() => logDataFilter();
    [PublicAPI] public void ResetScrollViewHeight() => _logDataScrollView.ResetScrollViewHeight();
    [PublicAPI] public void CheckFrameWidth() => _frameWidth = 0;

    public void DrawGUI()
    {
        Gui.BackgroundColor = grayColor;
        if (Debug.state != Debug.State.READY)
            GuiLayout.Box("<color=orange>Not inited log setting</color> : check [M Util] -> [Dowlit] -> [Window] -> [Setting]", width: GuiSpan.Fill, height: GuiSpan.AtLeast(20));
        if (_type == LogViewType.LOG_DETAIL)
        {
            var isBackPressed = _detailView.DrawGUI(selectedLogData!, hasBackButton: true);
            if (isBackPressed)
                _type = LogViewType.LOG_LIST;
            return;
        }
        DrawFilterBar();
        if (_isDirty)
            logDataFilter();
        _logDataScrollView.DrawGUI();
    }

    void Remove(Predicate<MLogDataScrollViewItem> match)
    {
        foreach (var rows in _itemDic.ValuesList)
            rows.itemList.RemoveAll(match);
        _isDirty = true;
    }

    void logDataFilter()
    {
        // The "ignoreCase" switch works in reverse: pressed, it makes the search case-sensitive.
        var isCaseSensitive = _isIgnoreCase;
        var comparison = isCaseSensitive ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase;
        _logDataScrollView.itemList = _itemDic.GetValueAt(_categoryPopup.selectedNum).itemList
            .FindAll(row => !IsHidden(row.data.level) && row.data.ShownMessage.Contains(_filterStr, comparison));
        if (_isNewLogAdded && !_isNewLogViewDisable)
            _logDataScrollView.GotoEndOfScroll();
        _isNewLogAdded = false;
        _isDirty = false;
        DowlitEditorHelper.isEditorConsoleNeedRepaint = true;
    }

    bool IsHidden(MLogLevel level) => level switch { MLogLevel.INFO => _isHideLog, MLogLevel.WARNING => _isHideWarning, _ => _isHideError };

    void DrawFilterBar()
    {
        var before = (_categoryPopup.selectedNum, _filterStr, _isIgnoreCase);
        using (_isShortFrameWidth ? GuiLayout.Column(Box) : GuiLayout.Row(Box))
        {
            Gui.BackgroundColor = brightGrayColor;
            DrawFilters();
            DrawSwitches();
        }
        _frameWidth = GuiLayout.LastRect.Width;
        _isDirty |= before != (_categoryPopup.selectedNum, _filterStr, _isIgnoreCase);
    }

    void DrawFilters()
    {
        using var row = GuiLayout.Row(height: GuiSpan.AtLeast(_buttonHeight));
        GuiLayout.Label("Category");
        _categoryPopup.rect = GuiLayout.Reserve(80, 22);
        _categoryPopup.DrawGUI();
        GuiLayout.Space(5);
        GuiLayout.Label("Filter");
        _filterStr = GuiLayout.TextField(_filterStr, width: (50, 80), height: 22);
        _isIgnoreCase = GuiLayout.Toggle(_isIgnoreCase, "ignoreCase", OutlineToggle);
        GuiLayout.Space(5);
        if (GuiLayout.Button("SendToSlack"))
            DowlitMain.instance.SendLogToSlackAction?.Invoke();
    }

    void DrawSwitches()
    {
        using var row = GuiLayout.Row();
        GuiLayout.FlexibleSpace();
        _isTimeViewDisable = GuiLayout.Toggle(_isTimeViewDisable, watchIcon, OutlineToggle, width: 25, height: 22);
        _logDataScrollView.isTimeView = !_isTimeViewDisable;
        _isNewLogViewDisable = GuiLayout.Toggle(_isNewLogViewDisable, downArrow, OutlineToggle, width: 25, height: 22);
        GuiLayout.Space(5);
        LevelSwitch(ref _isHideLog, "Log", HideLogSetting);
        LevelSwitch(ref _isHideWarning, "Warn", HideWarningSetting);
        LevelSwitch(ref _isHideError, "Error", HideErrorSetting);
    }

    void LevelSwitch(ref bool isHidden, string text, string storedAs)
    {
        if (GuiLayout.Toggle(isHidden, text, OutlineToggle) == isHidden)
            return;
        isHidden = !isHidden;
        _isDirty = true;
        StoredSettings.Set(storedAs, isHidden ? 1 : 0);
    }
}
