namespace VYRClient;

/// <summary>
/// The question that a popup is asking. The caller gets one answer: the answer of a button, or "no" if the popup closes or asks another question. After
/// <see cref="RequireAnswer"/>, only a button answers.
/// </summary>
public struct OpenDialog
{
    static readonly Action Unheard = static () => { };

    /// <summary>Null if the question is answered.</summary>
    Action? _ifUnanswered;
    int _questionCount;

    public readonly bool IsOpen => _ifUnanswered is not null;

    /// <summary>Begins a question, and answers "no" to the previous one. Call it last, when the popup shows the question.</summary>
    /// <param name="ifUnanswered">the answer "no"; runs if the question is not answered by a button</param>
    public void Ask(Action ifUnanswered)
    {
        // Tells Answer that its callback has asked another question.
        _questionCount++;
        var previous = _ifUnanswered;
        _ifUnanswered = ifUnanswered;
        previous?.Invoke();
    }

    /// <summary>Requires an answer by a button: closing the popup in another way no longer answers "no".</summary>
    public void RequireAnswer() => _ifUnanswered = Unheard;

    public readonly bool IsInsisting => _ifUnanswered == Unheard;

    /// <summary>Runs <paramref name="answer"/>. Does nothing if the question is answered already.</summary>
    /// <returns>whether the popup must close; false if <paramref name="answer"/> has opened another question in the same popup</returns>
    public bool Answer(Action answer)
    {
        if (!IsOpen)
            return true;
        var countBefore = _questionCount;
        _ifUnanswered = null;
        answer();
        return countBefore == _questionCount;
    }

    /// <summary>Answers "no".</summary>
    /// <returns>whether the popup must close, as in <see cref="Answer"/></returns>
    public bool Refuse() => _ifUnanswered is null || Answer(_ifUnanswered);
}
