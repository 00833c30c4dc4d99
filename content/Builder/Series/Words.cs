namespace Builder.Series;

/// <summary>A text in the languages of the game.</summary>
readonly record struct Words(string Korean, string English, string Chinese)
{
    /// <summary>Joins two texts, with a space between them except in Chinese.</summary>
    public static Words operator +(Words first, Words second) =>
        new($"{first.Korean} {second.Korean}", $"{first.English} {second.English}", first.Chinese + second.Chinese);

    /// <summary>Formats the text as a CSV line: the key, then each language.</summary>
    public string ToLine(string key) => string.Join(',', new[] { key, Korean, English, Chinese }.Select(text => text.Contains(',') ? $"\"{text}\"" : text));
}
