namespace VYRClient;

/// <summary>A card of the journal that unfolds the cards which belong to it.</summary>
public abstract class FoldingCard : UICard
{
    public enum FoldState { Fold, UnFold }

    public FoldState foldState { get; private set; }

    public void SetFoldState(FoldState state)
    {
        foldState = state;
        ShowFoldState();
    }

    public void ToggleFoldState() => SetFoldState(foldState == FoldState.Fold ? FoldState.UnFold : FoldState.Fold);

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected override void OnInit() { }
    protected abstract void ShowFoldState();
}
