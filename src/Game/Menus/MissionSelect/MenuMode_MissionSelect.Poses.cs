// How those stand who are shown on the card of a mission that is loading.
public sealed partial class MenuMode_MissionSelect
{
    // Machine gun, handgun, bystander, knife, radio, rocket launcher, unarmed. Animators know them by these numbers.
    public const int poseMG0 = 1,
        poseMG1 = 2,
        poseHG0 = 4,
        poseNPC0 = 7,
        poseNPC1 = 8,
        poseKM0 = 10,
        poseRM0 = 13,
        poseRL0 = 14,
        poseUA0 = 15;
}
