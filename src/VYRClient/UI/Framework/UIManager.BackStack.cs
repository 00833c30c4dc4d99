namespace VYRClient;

// The back stack: ids of the windows that the back key closes, the top one last.
public partial class UIManager
{
    readonly List<int> uiStack = [];
    bool isLock;
    bool _isOnTutorial;
    bool _isLockWhenOpenDialogAfterNPCInteraction;

    public bool isOnTutorial => _isOnTutorial;
    public bool isLockWhenOpenDialogAfterNPCInteraction => _isLockWhenOpenDialogAfterNPCInteraction;
    public bool IsLockStack() => isLock;
    public void SetOnTutorial(bool isOn) => _isOnTutorial = isOn;

    public void PushStack(int id)
    {
        uiStack.Remove(id);
        if (GetUI(id) != null)
            uiStack.Add(id);
    }

    /// <summary>Adds a window at the bottom of the stack.</summary>
    [PublicAPI]
    public void PushStackFront(int id)
    {
        uiStack.Remove(id);
        if (GetUI(id) != null)
            uiStack.Insert(0, id);
    }

    /// <summary>Removes the top window and returns its id; 0 if the stack is empty.</summary>
    public int PopStack()
    {
        var id = FrontStack();
        if (uiStack.Count > 0)
            uiStack.RemoveAt(uiStack.Count - 1);
        return id;
    }

    [PublicAPI] public int ForcePopStack() => PopStack();
    /// <summary>Returns the id of the top window; 0 if the stack is empty.</summary>
    public int FrontStack() => uiStack.Count > 0 ? uiStack[^1] : 0;

    public void RemoveStack(int id) => uiStack.Remove(id);
    public void ClearStack() => uiStack.Clear();

    /// <summary>Locks or unlocks the back key. It can't be unlocked during a tutorial.</summary>
    public void LockStack(bool isLocked)
    {
        if (isLocked || !_isOnTutorial)
            isLock = isLocked;
    }

    public void LockStackWhenOpenDialogAfterNPCInteraction(bool isLocked)
    {
        _isLockWhenOpenDialogAfterNPCInteraction = isLocked;
        LockStack(isLocked);
    }

    /// <summary>Handles the back key and back buttons: closes the top window, and shows the next one again.</summary>
    /// <returns>false if there was no window to close; always true while the back key is locked</returns>
    public bool OnBtnBack()
    {
        if (isLock)
            return true;
        var id = FrontStack();
        if (id == 0)
            return false;
        // Null if the window was destroyed without leaving the stack.
        var ui = GetUI(id);
        var hadWindow = ui != null;
        if (ui != null)
        {
            var isPopStack = true;
            ui.OnStackBackBtn(ref isPopStack);
            if (!isPopStack)
                return true;
            HideUI(id);
        }
        RemoveStack(id);
        // PopStack removes the next window from the stack, but ShowNext adds it again.
        ShowNext(PopStack());
        return hadWindow;
    }

    void ShowNext(int id)
    {
        if (id == 0)
        {
            HideTopBar();
            return;
        }
        var next = GetUI(id);
        if (next == null)
            return;
        // Runs either Show, which itself puts the window back on the back stack, or only PushStack.
        if (next.isCallShowForNextUIWhenProcessBackBtn || !next.IsShow)
            next.Show();
        else
            PushStack(id);
    }
}
