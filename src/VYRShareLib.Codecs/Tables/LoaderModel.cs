using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace VYRShareLib.Codecs.Tables;

/// <summary>A loader class of the shared library, which the registry knows by the value of the same name in eLoaderType.</summary>
public sealed record LoaderModel(string Type, string Name, string Reference, bool HasFile, Mistake? Mistake)
{
    /// <summary>None for classes that are no loaders of tables, and for those that say their type themselves.</summary>
    public static LoaderModel? Read(GeneratorSyntaxContext context)
    {
        if (context.SemanticModel.GetDeclaredSymbol((ClassDeclarationSyntax)context.Node) is not INamedTypeSymbol { IsAbstract: false } type)
            return null;
        var isLoader = MemberTypes.NameOf(type.BaseType!) == "global::VYRShareLib.BaseLoader"
            && SymbolEqualityComparer.Default.Equals(type.BaseType!.ContainingAssembly, type.ContainingAssembly);
        if (!isLoader || type.GetMembers("Type").Length > 0)
            return null;

        var value = context.SemanticModel.Compilation.GetTypeByMetadataName("VYRShareLib.eLoaderType")?.GetMembers(type.Name).FirstOrDefault();
        var reference = value?.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "LoaderReferenceAttribute")?.ConstructorArguments[0].Value as string;
        var mistake = reference == null ? Codecs.Mistake.At(type, "TAB009", $"{type.Name} needs a value of the same name in eLoaderType, with a [LoaderReference]") : null;
        return new LoaderModel(MemberTypes.NameOf(type), type.Name, reference ?? "", MemberTypes.Has(type, "TableRecordAttribute"), mistake);
    }
}
