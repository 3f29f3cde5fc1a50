namespace Ulvar;

/// <summary>An exact comparison of two values.</summary>
public abstract class GraphNodeComparison<T>(Func<T, T, bool> holds) : GraphNodeMathDualInput<T, T, bool>(holds);

public sealed class GraphNodeComparisonEQFloat() : GraphNodeComparison<float>((a, b) => a == b);

public sealed class GraphNodeComparisonEQInt() : GraphNodeComparison<int>((a, b) => a == b);

public sealed class GraphNodeComparisonEQString() : GraphNodeComparison<string?>((a, b) => a == b);

public sealed class GraphNodeComparisonNEQFloat() : GraphNodeComparison<float>((a, b) => a != b);

public sealed class GraphNodeComparisonNEQInt() : GraphNodeComparison<int>((a, b) => a != b);

public sealed class GraphNodeComparisonNEQString() : GraphNodeComparison<string?>((a, b) => a != b);

public sealed class GraphNodeComparisonGTFloat() : GraphNodeComparison<float>((a, b) => a > b);

public sealed class GraphNodeComparisonGTInt() : GraphNodeComparison<int>((a, b) => a > b);

public sealed class GraphNodeComparisonGTEFloat() : GraphNodeComparison<float>((a, b) => a >= b);

public sealed class GraphNodeComparisonGTEInt() : GraphNodeComparison<int>((a, b) => a >= b);

public sealed class GraphNodeComparisonLTFloat() : GraphNodeComparison<float>((a, b) => a < b);

public sealed class GraphNodeComparisonLTInt() : GraphNodeComparison<int>((a, b) => a < b);

public sealed class GraphNodeComparisonLTEFloat() : GraphNodeComparison<float>((a, b) => a <= b);

public sealed class GraphNodeComparisonLTEInt() : GraphNodeComparison<int>((a, b) => a <= b);
