using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace VYRClient;

/// <summary>Returns a reference to a setting's field, through which the field can be read and set.</summary>
public delegate ref V FieldOf<in T, V>(T target);

public static class FieldOfExtension
{
    /// <summary>Sets the field of <paramref name="target"/> that <paramref name="field"/> selects.</summary>
    public static void Set<T, V>(this FieldOf<T, V> field, T target, V value) => field(target) = value;
}

/// <summary>The settings of a class. A field added as "c => ref c.showGuild" gets the key "showGuild".</summary>
public sealed class ConfigFields<T> : IEnumerable<ConfigField<T>>
{
    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    readonly Dictionary<string, ConfigField<T>> _byName = [];
    readonly List<ConfigField<T>> _inOrder = [];

    public ConfigField<T>? Find(string name) => _byName.GetValueOrDefault(name);

    public List<ConfigField<T>>.Enumerator GetEnumerator() => _inOrder.GetEnumerator();
    IEnumerator<ConfigField<T>> IEnumerable<ConfigField<T>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(FieldOf<T, bool> at, [CallerArgumentExpression(nameof(at))] string name = "") => Add(name,
        target => at(target) ? "True" : "False",
        (target, text) => { if (bool.TryParse(text, out var value)) at.Set(target, value); });

    public void Add(FieldOf<T, int> at, [CallerArgumentExpression(nameof(at))] string name = "") => Add(name,
        target => at(target).ToString(Invariant),
        (target, text) => { if (int.TryParse(text, NumberStyles.Integer, Invariant, out var value)) at.Set(target, value); });

    /// <summary>Adds a float setting. Its text has at most seven significant digits, so that 0.70000005 becomes "0.7".</summary>
    public void Add(FieldOf<T, float> at, [CallerArgumentExpression(nameof(at))] string name = "") => Add(name,
        target => at(target).ToString("G7", Invariant),
        (target, text) => { if (float.TryParse(text, NumberStyles.Float, Invariant, out var value) && float.IsFinite(value)) at.Set(target, value); });

    public void Add<E>(FieldOf<T, E> at, [CallerArgumentExpression(nameof(at))] string name = "") where E : struct, Enum => Add(name,
        target => at(target).ToString(),
        (target, text) => { if (Enum.TryParse<E>(text, true, out var value) && Enum.IsDefined(value)) at.Set(target, value); });

    public void Add(FieldOf<T, string> at, [CallerArgumentExpression(nameof(at))] string name = "") => Add(name,
        target => at(target),
        (target, text) => at.Set(target, text));

    /// <param name="expression">source code of the function that returns the field, such as "c => ref c.showGuild"</param>
    void Add(string expression, Func<T, string> getText, Action<T, string> setText)
    {
        var name = expression[(expression.LastIndexOf('.') + 1)..];
        var field = new ConfigField<T>(name, getText, setText);
        _byName.Add(name, field);
        _inOrder.Add(field);
    }
}
