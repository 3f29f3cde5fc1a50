/// <summary>Sets the character's properties once, and is removed by the brain's first update.</summary>
public sealed class AIAction_SetBrainProperties : AIAction
{
    const string CutsceneKeyword = "CUTSCENE_ON";

    public string animSet = "";
    public string enemyType = ""; // for people who read the behaviour string
    public string weaponID = ""; // instead of the weapon on his card
    public bool weaponIsPlayers; // with all that he has fitted to it
    public string status = "";
    public bool canTag = true;
    public bool cutscene; // lit for close-ups for as long as this life lasts
    public bool hud = true; // has a mark on the screen
    public int layer = 10;
    public bool isEnemy = true;
    public bool canWeaponSwitch = true;
    public bool brainActive = true;
    public float stairSpeed = 1;

    public override string ActionTokenName() => "brain";

    public override void InitialiseAction()
    {
        removeMeFromBrain = true;
        Brain.SetAnimController(animSet);
        Brain.animSetString = animSet;
        Brain.SetOverrideWeaponID(weaponID);
        Brain.HasPlayersWeapon = weaponIsPlayers;
        Brain.SetCanWeaponSwitch(canWeaponSwitch);
        Brain.SetLayerHint(layer);
        (Brain.canTag, Brain.isEnemy) = (canTag, isEnemy);
        (Brain.brainActive, Brain.stairSpeedMult) = (brainActive, stairSpeed);
    }

    public override void PostCharacterSetup()
    {
        SetStatus();
        if (cutscene)
            LightForCutscene();
        if (hud)
            AttachHud();
    }

    void SetStatus()
    {
        if (
            BeaconManager.Instance?.allBrainsAlerted == true
            && !status.Equals("Asleep", StringComparison.OrdinalIgnoreCase)
        )
            status = "Alert";
        if (status == "" || Brain.brainStatus is not { } brainStatus)
            return;
        if (AIBrainStatus.StatusNamed(status) != null)
            brainStatus.CurrentState = AIBrainStatus.Status.Unset; // so that the change below always counts as one
        brainStatus.NotifyStatusChange(status);
    }

    void LightForCutscene()
    {
        foreach (var part in Brain.SceneObject.GetAllBelow<Renderer>())
        {
            foreach (var material in part.Materials)
                material?.EnableKeyword(CutsceneKeyword);
        }
    }

    void AttachHud()
    {
        var skull = Character?.GetHead()?.Get<Collider>();
        var aboveSkull = Vector3.UnitY * (skull?.Bounds.Extents.Y ?? 0);
        GameHUDManager.Instance?.AttachEnemyHUD(Brain, skull?.Transform ?? Brain.Transform, aboveSkull);
    }
}
