namespace VYRClient;

/// <summary>A task that can hide all characters, or their name cards, while it runs.</summary>
public abstract class HidingTask : ScenarioTask
{
    public bool _isHideCharacter, _isHideCharacterBillboard;

    bool _isHiding;

    protected override void OnExecute() => SetHiding(true);
    protected override void OnGraphFinish(bool success) => SetHiding(false);

    protected void ShowAndEnd()
    {
        SetHiding(false);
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
