using System.Runtime.CompilerServices;
using Engine;

namespace VYRClient;

/// <summary>Animation clips that can replace the placeholder clips of an animator controller. Many models share the file with these clips.</summary>
[TemplateData]
public class ClipLists
{
    static readonly ConditionalWeakTable<Template, ClipLists> Known = [];

    public ModelBase.OverrideAniInfo[] actions = [], rides = [], skills = [];

    public static ClipLists Of(Template file) => Known.GetValue(file, static file => (ClipLists)new TemplateBuild().MakeData(typeof(ClipLists), file.Root));
}
