namespace VYRClient;

/// <summary>A card of the journal that unfolds the cards which belong to it.</summary>
public abstract class FoldingCard : UICard
{
    public bool IsUnfolded { get; private set; }

    public void SetFoldState(bool isUnfolded)
    {
        IsUnfolded = isUnfolded;
        ShowFoldState();
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected override void OnInit() { }
    protected abstract void ShowFoldState();
}
