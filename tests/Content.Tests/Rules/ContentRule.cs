namespace Vaskel.Content.Tests;

/// <summary>
/// One thing that must hold for all content. The game forgives a name that leads nowhere; the rules don't. Every class that
/// derives from this one is run over what ships.
/// </summary>
abstract class ContentRule
{
    /// <returns>A line for each fault, which names the place and what doesn't resolve there.</returns>
    public abstract IEnumerable<string> Check(ShippedContent content);
}
