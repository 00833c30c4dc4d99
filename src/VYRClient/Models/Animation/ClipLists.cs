using System.Runtime.CompilerServices;
using Engine;

namespace VYRClient;

/// <summary>Lists of clips that replace a controller's placeholder clips. Many models share them.</summary>
[TemplateData]
public class ClipLists
{
    static readonly ConditionalWeakTable<Template, ClipLists> Known = [];

    public ModelBase.OverrideAniInfo[] actions = [], rides = [], skills = [];

    public static ClipLists Of(Template file) => Known.GetValue(file, static file => (ClipLists)new TemplateBuild().MakeData(typeof(ClipLists), file.Root));
}
