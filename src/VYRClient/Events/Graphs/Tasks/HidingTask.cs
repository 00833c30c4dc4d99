namespace VYRClient;

/// <summary>A task that can hide all characters or their name cards.</summary>
public abstract class HidingTask : ScenarioTask
{
    public bool _isHideCharacter, _isHideCharacterBillboard;

    /// <summary>Whether this task may have hidden characters or name cards that it must show again.</summary>
    bool _isHiding;

    protected override void OnExecute() => SetHiding(isHiding: true);
    protected override void OnGraphFinish(bool success) => SetHiding(isHiding: false);

    /// <summary>Ends the task. If it hid characters or name cards, shows all, whichever task hid them.</summary>
    protected void ShowCharactersAndEnd()
    {
        SetHiding(isHiding: false);
        EndAction();
    }

    void SetHiding(bool isHiding)
    {
        if ((!isHiding && !_isHiding) || !GraphManager.IsInstall)
            return;
        _isHiding = isHiding;
        if (_isHideCharacter)
            GraphManager.Instance.SetHideCharacter(isHiding);
        if (_isHideCharacterBillboard)
            GraphManager.Instance.SetHideCharacterBillboard(isHiding);
    }
}
