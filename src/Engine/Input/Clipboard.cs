namespace Engine;

/// <summary>Text that was cut or copied. The window connects it to the system's clipboard by <see cref="Read"/> and <see cref="Write"/>.</summary>
public static class Clipboard
{
    static string _text = "";

    public static Func<string?>? Read { get; set; }
    public static Action<string>? Write { get; set; }

    public static string Text
    {
        get => Read?.Invoke() ?? _text;
        set
        {
            _text = value;
            Write?.Invoke(value);
        }
    }
}
