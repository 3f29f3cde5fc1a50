/// <summary>The pages of the side window's options.</summary>
public static partial class OptionsHelpers
{
    /// <summary>A list of options, whose rows take clicks while the window is open.</summary>
    public abstract class OptionsPage : SubPageBase
    {
        List<XUIOptionPanel> Rows => SceneObject.GetAllBelow<XUIOptionPanel>(includeInactive: true);

        public override void Populate() => Rows.ForEach(static row => row.InstallEventHandlers());

        public override void CleanUp() => Rows.ForEach(static row => row.RemoveEventHandlers());

        /// <summary>Makes a row open a web page. Without an address the row is left out.</summary>
        protected static void Link(XUIOptionPanelButton? row, string? address)
        {
            row?.GetUI().SetPresent(!string.IsNullOrEmpty(address));
            row?.Populate(() =>
                MenuMode_Helpers.ViewWebPage(ServerDataManager.WholeAddress(PageHelp.FillIn(address!)))
            );
        }
    }
}
