/*
 * Options for EditorParamAttribute, one bit each: 3 combines DisableEdit and Hide.
 */
namespace VYRShareLib;

[Flags]
public enum eEditorParam
{
    None = 0,
    DisableEdit = 1,
    Hide = 2,
    AssetPath = 4,
}
