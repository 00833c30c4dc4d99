namespace LocalServer;

public sealed partial class GameSession
{
    const int MostGone = 30;

    readonly Queue<int> _gone = [];

    /// <summary>The stacks that have left a bag of late. Their ids are never used again.</summary>
    internal IEnumerable<int> Gone => _gone;

    internal void NoteGone(int mId)
    {
        _gone.Enqueue(mId);
        if (_gone.Count > MostGone) _gone.Dequeue();
    }
}
