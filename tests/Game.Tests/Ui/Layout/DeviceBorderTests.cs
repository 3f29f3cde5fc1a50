/*
 * Checks the margins that a device border sets around the notch, the rounded corners and the home
 * bar as the device is turned. All steps share one border, and their order matters: face up and
 * portrait expect what the landscape before them left behind, and the last step expects the margin
 * of the phone before it.
 */
using static Vaskel.DeviceOrientation;

namespace Vaskel.Tests.Ui;

public sealed class DeviceBorderTests
{
    [Fact]
    public void A_screen_keeps_clear_of_the_notch_corners_and_home_bar_however_the_device_is_held()
    {
        using var screen = new TestScreen();
        DeviceSettings.PassFor(Hardware.iDevice.iPhoneX);
        var border = UIElement.Create<UIDeviceBorder>(null);
        border.adjustmentInformation =
        [
            new()
            {
                deviceID = "iPhoneX",
                notch = true,
                homeBar = true,
                cornerRight = true,
                cornerPercentage = 50,
            },
        ];
        screen.Show(border);

        Expect(LandscapeLeft, left: 100, right: 66);
        Expect(FaceUp, left: 100, right: 66);
        Expect(Portrait, left: 100, right: 66); // the picture is still wide
        Expect(LandscapeRight, left: 0, right: 100);
        DeviceSettings.PassFor(Hardware.iDevice.iPhone7); // which needs no room, and leaves the margin alone
        Expect(LandscapeLeft, left: 0, right: 100);

        void Expect(DeviceOrientation held, int left, int right)
        {
            Screen.DeviceOrientation = held;
            screen.Step();
            var margin = border.Margin;
            Assert.Equal(
                (Units(left), Units(right), 0, Units(36)),
                (margin.left, margin.right, margin.top, margin.bottom)
            );
        }

        // Margins are whole reference units, so the pixels are divided by the scalar and cut, not
        // rounded.
        static int Units(int pixels) => (int)(pixels / UIManager.DefinitionScalar);
    }
}
