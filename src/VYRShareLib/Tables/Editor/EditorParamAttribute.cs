namespace VYRShareLib;

/// <summary>How the data editors show a member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EditorParamAttribute(eEditorParam param = eEditorParam.None) : Attribute
{
    /// <summary>Whether all bits of <paramref name="other"/> are set.</summary>
    [PublicAPI] public bool Contains(eEditorParam other) => (param & other) == other;
}
