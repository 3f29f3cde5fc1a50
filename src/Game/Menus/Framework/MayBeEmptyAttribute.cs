/// <summary>Marks a reference of a screen, dialog or widget that content is free to leave out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MayBeEmptyAttribute : Attribute;
