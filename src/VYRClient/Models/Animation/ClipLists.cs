using System.Runtime.CompilerServices;
using Engine;

namespace VYRClient;

/// <summary>Clips that can replace a controller's placeholders, from a file that many models share.</summary>
[TemplateData]
public class ClipLists
{
    static readonly ConditionalWeakTable<Template, ClipLists> Known = [];

    public ModelBase.OverrideAniInfo[] actions = [], rides = [], skills = [];

    public static ClipLists Of(Template file) => Known.GetValue(file, static file => (ClipLists)new TemplateBuild().MakeData(typeof(ClipLists), file.Root));
}
