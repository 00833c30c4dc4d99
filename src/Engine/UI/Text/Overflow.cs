namespace Engine;

/// <summary>Treatment of a text that does not fit its label.</summary>
public enum Overflow
{
    /// <summary>Makes the letters smaller until the text fits.</summary>
    Shrink,
    /// <summary>Leaves out the lines that do not fit.</summary>
    Cut,
    /// <summary>Leaves out what does not fit and ends with three dots.</summary>
    Dots,
    /// <summary>Keeps the width and takes the height that the text needs.</summary>
    GrowHeight,
    /// <summary>Takes the width and height of the text; with a <see cref="Label.MaxWidth"/> it breaks lines there.</summary>
    Grow,
    /// <summary>Keeps to a single line; letters outside the label do not show. Input fields scroll the text to the caret.</summary>
    Line,
}
