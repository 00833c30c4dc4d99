namespace VYRClient;

/// <summary>A popup's question, which is answered "no" by default when the popup closes.</summary>
public struct OpenDialog
{
    static readonly Action Unheard = static () => { };

    /// <summary>Runs if the popup closes without an answer. Null once the question is answered.</summary>
    Action? _ifUnanswered;
    /// <summary>Number of questions so far. Tells <see cref="Answer"/> whether its callback has asked another question.</summary>
    int _questionCount;

    public readonly bool IsOpen => _ifUnanswered is not null;

    /// <summary>Registers a question, and answers "no" to an earlier one that is still open.</summary>
    /// <param name="ifUnanswered">the answer "no"; runs if the question gets no other answer</param>
    public void Ask(Action ifUnanswered)
    {
        _questionCount++;
        var previous = _ifUnanswered;
        _ifUnanswered = ifUnanswered;
        // Answers the previous question last, because its callback may ask another one.
        previous?.Invoke();
    }

    /// <summary>Turns off the default answer "no": if the popup closes without an answer, no callback runs.</summary>
    public void RequireAnswer() => _ifUnanswered = Unheard;

    public readonly bool IsInsisting => _ifUnanswered == Unheard;

    /// <summary>Runs <paramref name="answer"/>. Does nothing if the question is answered already.</summary>
    /// <returns>whether <paramref name="answer"/> has asked another question in the same popup, which must then stay open</returns>
    public bool Answer(Action answer)
    {
        if (!IsOpen)
            return false;
        var countBefore = _questionCount;
        _ifUnanswered = null;
        answer();
        return _questionCount != countBefore;
    }

    /// <summary>Answers "no" if the question is still open. After <see cref="RequireAnswer"/>, ends the question without an answer.</summary>
    /// <returns>whether the answer "no" has led to another question, as in <see cref="Answer"/></returns>
    public bool Refuse() => _ifUnanswered is not null && Answer(_ifUnanswered);
}
