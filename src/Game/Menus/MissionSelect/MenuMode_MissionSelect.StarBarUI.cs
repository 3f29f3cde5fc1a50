/*
 * Draws the star progress of a region as a grid whose columns are stretches of stars with rewards
 * between them. The constructor finds the parts by name; Show then rebuilds the columns from the
 * region's rewards and makes the progress border span those that the player has covered. Update
 * has to be called regularly to keep the reward items going, and a click on the bar goes to the
 * reward nearest the pointer.
 */
using static ElementSetters;

public sealed partial class MenuMode_MissionSelect
{
    /// <summary>The stars that have been won in a region, as a bar with its rewards along it.</summary>
    public sealed class StarBarUI
    {
        readonly UIElement uiThis;
        readonly UIGrid uiGridRewardLayout;
        readonly UIBorder uiBorderProgress;
        readonly UITextBlock uiTextBlockProgress;
        readonly StarReward[] rewardItemUIs;

        public StarBarUI(UIElement root)
        {
            uiThis = root;
            uiGridRewardLayout = Helper.FindInChildren<UIGrid>(root.SceneObject, "Grid: Reward Layout")!;
            uiBorderProgress = Helper.FindInChildren<UIBorder>(root.SceneObject, "Border: Progress")!;
            uiTextBlockProgress = Helper.FindInChildren<UITextBlock>(root.SceneObject, "TextBlock: Progress")!;
            // The order of the children decides which item shows which reward, so it has to follow
            // the layout.
            rewardItemUIs =
            [
                .. uiGridRewardLayout
                    .Children.Where(static child =>
                        child.Name.StartsWith("Grid: Reward", StringComparison.OrdinalIgnoreCase)
                    )
                    .Select(static child => new StarReward(child)),
            ];
            Helper.FindInChildren<XUIButtonHelper>(root.SceneObject, "Button: Bar").OnClick(OnClickBar);
        }

        public void Show(int region, int collected, int total)
        {
            // A region without rewards gets an empty list, which hides the whole bar.
            var rewards = StarBarManager.Instance.GetForRegion(region) ?? [];
            uiThis.SetShown(rewards.Count > 0);
            Array.ForEach(rewardItemUIs, static item => item.Hide());
            List<UIGridColumn> columns = [];
            // The star count up to which columns have been laid out so far.
            var reached = 0;
            foreach (var (index, reward) in rewards.Index())
            {
                AddStretch(upTo: reward.stars);
                // The column count is read before the reward's own column is added, so it is
                // exactly that column's index. Rewards beyond the last item still get a column but
                // no picture.
                rewardItemUIs.ElementAtOrDefault(index)?.Show(columns.Count, reward, collected);
                columns.Add(new UIGridColumn { Width = UIGridLength.Auto });
            }
            if (reached < total)
                AddStretch(upTo: total);
            // With every stretch covered no cut was made, so the border spans all columns; at
            // least 1, as a span can't be 0.
            if (collected >= reached)
                uiBorderProgress.ColumnSpan = Math.Max(1, columns.Count);
            uiGridRewardLayout.ColumnDefinitions = columns;
            uiTextBlockProgress.Text = MenuMode_Helpers
                .WithValue("TX_MISSION_StarBar_Progress", collected)
                .Replace("<MAX>", MenuMode_Helpers.FormatNumber(total));

            // The stretch that the player has reached is cut in two, and the bar is filled up to the cut.
            void AddStretch(int upTo)
            {
                // With rewards at 5 and 10, a total of 12 and 7 collected, the widths are 5, Auto,
                // 2, 3, Auto, 2. The stretch from 5 to 10 is cut at 7, and the border spans the
                // first three columns.
                if (reached <= collected && collected < upTo)
                {
                    columns.Add(new UIGridColumn { Width = Stars(collected - reached) });
                    (uiBorderProgress.ColumnSpan, reached) = (columns.Count, collected);
                }
                columns.Add(new UIGridColumn { Width = Stars(upTo - reached) });
                reached = upTo;
            }
        }

        public void Hide() => uiThis.SetShown(false);

        public void Update()
        {
            foreach (var item in rewardItemUIs)
                item.Update();
        }

        /// <summary>
        /// The bar is one button, so the reward is found by pointer distance; a click that points
        /// at none does nothing.
        /// </summary>
        void OnClickBar() =>
            rewardItemUIs.Where(static item => item.IsPointedAt).MinBy(static item => item.FromPointer)?.OnClick();
    }
}
