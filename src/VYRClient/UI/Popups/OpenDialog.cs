namespace VYRClient;

/// <summary>
/// What a popup asks just now. Its asker hears exactly one answer: that of a button, or "no" when the popup goes away or asks
/// something else.
/// </summary>
public struct OpenDialog
{
    static readonly Action Unheard = static () => { };

    Action? _no;
    int _count;

    public readonly bool IsOpen => _no is not null;

    /// <summary>The last step of showing a question. Whoever asked before it hears "no".</summary>
    public void Ask(Action no)
    {
        _count++;
        var before = _no;
        _no = no;
        before?.Invoke();
    }

    /// <summary>Only a button answers from now on: there is no way around what the popup tells.</summary>
    public void RequireAnswer() => _no = Unheard;

    public readonly bool IsInsisting => _no == Unheard;

    /// <summary>Does nothing once the question has its answer.</summary>
    /// <returns>false when the asker has shown the popup anew, so that it must stay</returns>
    public bool Answer(Action answer)
    {
        if (_no is null)
            return true;
        var count = _count;
        _no = null;
        answer();
        return count == _count;
    }

    public bool Refuse() => _no is null || Answer(_no);
}
