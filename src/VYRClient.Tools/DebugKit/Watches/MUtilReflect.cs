using System.Globalization;
using System.Reflection;
using M;

namespace Dowlit;

public static class MUtilReflect
{
    public const BindingFlags StaticMembers = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static, AllMembers = StaticMembers | BindingFlags.Instance;

    static readonly string[] EngineModules = ["Engine", "SDL", "Silk", "NVorbis", "SkiaSharp", "SharpGLTF", "FFMpegCore", "Instances"];
    static readonly string[] SystemModules = ["System", "Microsoft", "mscorlib", "netstandard", "xunit", "SQLitePCL"];

    /// <summary>Finds public types by their name, and groups them by the name of their assembly.</summary>
    public static Dictionary<string, List<Type>> GetTypesByName(string className, out int count, bool ignoreCase, bool contains, bool ignoreEngine,
        bool ignoreSystem, bool onlyClass)
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        var found =
            from assembly in AppDomain.CurrentDomain.GetAssemblies()
            let module = assembly.GetName().Name ?? ""
            where className.Length > 0 && !assembly.IsDynamic
            where !(ignoreEngine && EngineModules.Any(module.StartsWith)) && !(ignoreSystem && SystemModules.Any(module.StartsWith))
            from type in assembly.GetExportedTypes()
            where (type.IsClass || !onlyClass) && (contains ? type.Name.Contains(className, comparison) : type.Name.Equals(className, comparison))
            group type by module;
        var result = found.ToDictionary(static types => types.Key, static types => types.ToList());
        count = result.Values.Sum(static types => types.Count);
        return result;
    }

    [PublicAPI]
    public static object? InvokeMethodWithReflection(object target, string methodName, params object?[] parameters) =>
        target.GetType().InvokeMember(methodName, BindingFlags.InvokeMethod | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance,
            binder: null, target, parameters);

    internal static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>Returns a member's value as text, or the exception's type if the getter throws.</summary>
    internal static string Read(MemberInfo member, object? owner, out object? value)
    {
        try
        {
            value = member is FieldInfo field
                ? field.GetValue(owner)
                : ((PropertyInfo)member).GetValue(owner, BindingFlags.DoNotWrapExceptions, binder: null, index: null, culture: null);
            if (MUtilEngine.IsNullOrDestroyed(value))
                value = null;
            return TextOf(value);
        }
        catch (Exception error)
        {
            value = null;
            return error.GetType().Name;
        }
    }

    internal static string TextOf(object? value) => Convert.ToString(value ?? "null", CultureInfo.InvariantCulture) ?? "";
}
