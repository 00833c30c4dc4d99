namespace VYRClient;

/// <summary>
/// The text that a box edits. When a fall, a journey or a lost connection takes the box away, what was typed is there again as soon as the same
/// hero edits the same text.
/// </summary>
public struct EditedText
{
    static (Source Of, string Typed) _unsent;

    Source? _source;

    /// <summary>Whose text is edited, and which: two may have the same title and words.</summary>
    readonly record struct Source(long Hero, string Title, long About, string Before);

    /// <param name="about">tells texts apart that are edited under one title, such as notes on several guilds</param>
    /// <returns>what the box shows first</returns>
    public string Begin(string title, long about, string before)
    {
        var source = new Source(AccountInfo.Instance.charGuId, title, about, before);
        var shown = _unsent.Of == source ? _unsent.Typed : before;
        (_source, _unsent) = (source, default);
        return shown;
    }

    public readonly bool IsChanged(string typed) => _source is { } source && typed != source.Before;

    /// <summary>The player has sent the text or changed his mind.</summary>
    public void Decide()
    {
        if (_source is not null)
            (_source, _unsent) = (null, default);
    }

    /// <summary>The box goes. Nothing is kept of a text that is decided or as it was.</summary>
    public readonly void Leave(string typed)
    {
        if (IsChanged(typed))
            _unsent = (_source!.Value, typed);
    }
}
