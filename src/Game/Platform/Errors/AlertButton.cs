/// <summary>One button of an alert.</summary>
readonly record struct AlertButton(string Caption, Action<string>? Handler)
{
    /// <summary>The first button, and those of the others that have a caption.</summary>
    public static AlertButton[] Row(AlertButton positive, params AlertButton[] others) =>
        [positive, .. others.Where(static button => !string.IsNullOrEmpty(button.Caption))];

    /// <summary>The button with the least consequences.</summary>
    public static AlertButton ForDismissal(AlertButton[] row) => row[Math.Min(1, row.Length - 1)];

    public void Press() => Handler?.Invoke(Caption);
}
