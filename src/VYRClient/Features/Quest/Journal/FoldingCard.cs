namespace VYRClient;

/// <summary>A journal card that unfolds the cards of its group.</summary>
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

    protected abstract void ShowFoldState();
}
