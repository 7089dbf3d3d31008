using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// Prefabs fill the fields of components, which the compiler cannot see: so "must be set in the constructor" and "is never
/// assigned" are no faults there. The content check holds prefabs to it instead.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PrefabFieldSuppressor : DiagnosticSuppressor
{
    static readonly SuppressionDescriptor notSet = new("MOR001", "CS8618", "A prefab fills it"), neverAssigned = new("MOR002", "CS0649", "A prefab fills it");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = ImmutableArray.Create(notSet, neverAssigned);

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            if (diagnostic.Location.SourceTree is not { } tree) continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            var symbol = context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
            if (!IsFilledByPrefabs(symbol as INamedTypeSymbol ?? symbol?.ContainingType)) continue;
            context.ReportSuppression(Suppression.Create(diagnostic.Id == "CS8618" ? notSet : neverAssigned, diagnostic));
        }
    }

    static bool IsFilledByPrefabs(INamedTypeSymbol? type)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at is { Name: "Component", ContainingNamespace.Name: "Engine" }) return true;
        return type?.GetAttributes().Any(attribute => attribute.AttributeClass is { Name: "SavedAttribute", ContainingNamespace.Name: "Engine" }) == true;
    }
}
