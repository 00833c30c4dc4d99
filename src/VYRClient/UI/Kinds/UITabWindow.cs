using System.Text;

namespace VYRClient;

/// <summary>A window with tabs. The button "btn_tab2" opens the page "btn_tab2_contents".</summary>
public abstract class UITabWindow : UIWindow
{
    public enum eTabType { TopTab, LeftTab, _MAX_ }

    protected const int MAX_TAB_COUNT = 20;
    protected const string DEFAULT_TOP_KEY = "btn_tab", DEFAULT_LEFT_KEY = "btn_lefttab";

    readonly StringBuilder sb = new();
    bool init;

    /// <summary>Number of the open tab, from 1; 0 if none is open.</summary>
    protected int currTopIndex = 1;

    public override void OnEnableUI()
    {
        if (init)
            ChangeTab(StringsToLine(DEFAULT_TOP_KEY, currTopIndex), currTopIndex, eTabType.TopTab);
    }

    // Passes "closeWorking" instead of a key, because no tab was clicked.
    public override void OnDisableUI() => OnTabCloseAction("closeWorking", currTopIndex, eTabType.TopTab);

    protected override void OnInit()
    {
        ChangeTab(StringsToLine(DEFAULT_TOP_KEY, currTopIndex), currTopIndex, eTabType.TopTab);
        init = true;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        var index = SeperateIndexFromKey(key);
        var isTopTab = key == StringsToLine(DEFAULT_TOP_KEY, index);
        // Switches to the clicked tab. Other elements have index 0, which closes the open tab.
        ChangeTab(key, index, isTopTab ? eTabType.TopTab : eTabType.LeftTab);
    }

    /// <summary>Switches to the tab with the number <paramref name="index"/>. 0 only closes the open tab.</summary>
    protected virtual void ChangeTab(string key, int index, eTabType type)
    {
        if (index != currTopIndex)
        {
            // Closes the open tab. key and type belong to the clicked element, not to this tab.
            if (currTopIndex > 0)
                OnTabCloseAction(key, currTopIndex, type);
            currTopIndex = index;
        }
        if (index > 0)
            OnTabOpenAction(key, index, type);
    }

    protected virtual void OnTabCloseAction(string key, int index, eTabType type) => SetPageVisible(index, type, isVisible: false);
    protected virtual void OnTabOpenAction(string key, int index, eTabType type) => SetPageVisible(index, type, isVisible: true);

    /// <summary>Returns the number at the end of a tab's key; 0 for any other key.</summary>
    protected int SeperateIndexFromKey(string key)
    {
        for (var i = MAX_TAB_COUNT - 1; i > 0; i--)
        {
            if (key == StringsToLine(DEFAULT_TOP_KEY, i) || key == StringsToLine(DEFAULT_LEFT_KEY, i))
                return i;
        }
        return 0;
    }

    /// <summary>Counts the tabs whose keys begin with <paramref name="defaultKey"/>. Stops at the first missing number.</summary>
    protected int FindTabCount(string defaultKey)
    {
        var count = 0;
        while (HasUiEventObject(StringsToLine(defaultKey, count + 1)))
            count++;
        return count;
    }

    protected string StringsToLine(params ReadOnlySpan<object> values)
    {
        sb.Clear();
        foreach (var value in values)
            sb.Append(value);
        return sb.ToString();
    }

    void SetPageVisible(int index, eTabType type, bool isVisible)
    {
        var key = StringsToLine(type == eTabType.LeftTab ? DEFAULT_LEFT_KEY : DEFAULT_TOP_KEY, index, "_contents");
        if (HasUiEventObject(key))
            SetVisible(key, isVisible);
    }
}
