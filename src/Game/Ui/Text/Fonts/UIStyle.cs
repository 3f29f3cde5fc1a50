/// <summary>An asset that says how a kind of element looks.</summary>
public class UIStyle : Asset;
